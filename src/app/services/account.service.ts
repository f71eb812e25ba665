import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { CredentialVm, TokenReply } from '@app/models/sign-in.model';
import { tokenRequestBody } from '@app/utilities/token-request';
import { ServiceBase } from './service-base';

/** The token endpoint and the other calls of signing in and out. */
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

  logout(): Observable<unknown> {
    return this.apiHelper.post(`${this.apiUrl}logout`, null);
  }

  private ignoringErrors() {
    return this.apiHelper.getInterceptorHeaders([InterceptorEnums.IgnoreError]);
  }
}
