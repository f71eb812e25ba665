import type { HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { LoginAdditionalInformation, Mobile } from '@app/models/registration.model';
import type { CredentialVm, TokenReply } from '@app/models/sign-in.model';
import { refreshRequestBody, tokenRequestBody } from '@app/utilities/token-request';
import { asList, type Reply, ServiceBase } from './service-base';

/** The token endpoint, the other calls of signing in and out, and those that complete an old account. */
@Injectable({ providedIn: 'root' })
export class AccountService extends ServiceBase {
  login(credential: CredentialVm, containerIds?: string[]): Observable<TokenReply> {
    return this.apiHelper.post(
      `${this.apiUrl}login`,
      tokenRequestBody(credential),
      this.ignoringErrors(),
      containerIds,
    );
  }

  isValid(): Observable<unknown> {
    return this.apiHelper.post(`${this.apiUrl}validate-token`, undefined, this.ignoringErrors());
  }

  /** A refresh token works once. `headers` may name a sign-in that is no longer the stored one. */
  renew(refreshToken: string, username: string, headers?: HttpHeaders): Observable<TokenReply> {
    return this.apiHelper.post(`${this.apiUrl}login`, refreshRequestBody(refreshToken, username), headers);
  }

  logout(headers?: HttpHeaders): Observable<unknown> {
    return this.apiHelper.post(`${this.apiUrl}logout`, null, headers);
  }

  /** Answers the `identityIndicator` of the code just sent. */
  sendOTPEmail(record: LoginAdditionalInformation, containerIds?: string[]): Reply<string> {
    return this.post('additional-information/send-email-otp', record, containerIds);
  }

  /** Answers the account's mobiles, of which one has to be confirmed next. */
  verifyOtpEmail(record: LoginAdditionalInformation, containerIds?: string[]): Reply<Mobile[]> {
    return asList(this.post('additional-information/verify-email-otp', record, containerIds));
  }

  /** `identityIndicator` names the mobile; the answer names the code just sent. */
  sendOtpMobile(record: LoginAdditionalInformation, containerIds?: string[]): Reply<string> {
    return this.post('additional-information/send-mobile-otp', record, containerIds);
  }

  verifyOtpMobile(record: LoginAdditionalInformation, containerIds?: string[]): Reply {
    return this.post('additional-information/verify-mobile-otp', record, containerIds);
  }

  setPassword(record: LoginAdditionalInformation, containerIds?: string[]): Reply {
    return this.post('additional-information/submit', record, containerIds);
  }

  private ignoringErrors() {
    return this.apiHelper.getInterceptorHeaders([InterceptorEnums.IgnoreError]);
  }
}
