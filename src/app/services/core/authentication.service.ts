import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, from, type Observable, of, Subject, switchMap, timeout } from 'rxjs';
import { Constants } from '@app/constants';
import type { CredentialVm, KeptCredential, SignInProfile, TokenReply } from '@app/models/sign-in.model';
import { AccountService } from '@app/services/account.service';
import { markTold, markUntold } from '@app/services/calls/told-failures';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { StorageManager } from '@app/utilities/storage-manager';
import { FingerprintService } from './fingerprint.service';
import { type Grant, readGrant } from './grant';
import { IdentityAttempt } from './identity-attempt';
import { MessagesService } from './messages.service';
import { SignInAttempt } from './sign-in-attempt';

const longestWaitMs = 30_000;

/** Who is signed in: the stored tokens and profile, signing in and out. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly accounts = inject(AccountService);
  private readonly fingerprint = inject(FingerprintService);
  private readonly messages = inject(MessagesService);

  /** Somebody has left, or has given up signing in: all in memory that belongs to a person ends with it. */
  readonly signedOut = new Subject<void>();
  /** Tells what was asked for before a sign-out from what came after it. */
  signOuts = 0;
  readonly identityAttempt = new IdentityAttempt();
  attempt = new SignInAttempt();
  /** The new tokens that are on their way. They come after a sign-out, too, which needs them to take leave. */
  renewal?: Observable<TokenReply>;
  /** This run of the app is on its way out: no tokens are renewed any more, and nobody is signed out. */
  isRestarting = false;

  /** `password` is percent-encoded. Nothing is stored while the user has still something to do. */
  login(
    username?: string,
    password?: string,
    otpValue?: string,
    containerIds?: string[],
    code?: string,
    uaePassProfile?: object,
  ): Observable<Grant> {
    const credential: CredentialVm = {
      username,
      password,
      grant_type: 'password',
      otpValue: otpValue || undefined,
      code,
      uaePassProfile,
    };
    return defer(() => this.takeUpAgain(credential) ?? this.request(credential, containerIds));
  }

  /** The sign-in page is nobody's: no answer that comes later signs in who has gone back there. */
  beginAnew(): void {
    this.attempt = new SignInAttempt();
    this.forgetUser();
  }

  /** Signs out somebody whose way into the app has failed. Only this run of the app remembers the grant. */
  withhold(grant: Grant): void {
    const tokens = { access_token: this.getToken(), refresh_token: this.getRefreshToken() };
    this.attempt.withhold({ grant, tokens });
    this.forgetUser();
  }

  /** Never fails the sign-in that it follows. */
  async checkFingerprint(credential: KeptCredential): Promise<void> {
    await this.fingerprint.enrol(credential).catch(error => console.warn(error));
  }

  /** Fails with the cause, marked as told unless the request got no answer. */
  loginWithFingerprint(containerIds?: string[]): Observable<Grant> {
    return defer(() => from(this.credentialAfterPrompt())).pipe(
      switchMap(({ username, password }) => this.login(username, password, undefined, containerIds)),
      catchError(error => {
        const refused = error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
        throw refused ? this.tell('login.reloginAgainMessage', error) : error;
      }),
    );
  }

  logout(): void {
    // Sent while the token is still stored, so that the back end knows who leaves. Nobody hears that it has failed.
    this.accounts.logout().subscribe({ error: markUntold });
    this.forgetUser();
  }

  /** Ends the sign-in on this phone. The back end hears nothing of it. */
  forgetUser(): void {
    StorageManager.remove(Constants.tokenStorageKey);
    StorageManager.remove(Constants.userProfileStorageKey);
    StorageManager.remove(Constants.refreshTokenStorageKey);
    this.signOuts++;
    this.signedOut.next();
  }

  isAuthenticated(): boolean {
    return !!this.getToken();
  }

  isValid(): Observable<unknown> {
    return this.accounts.isValid();
  }

  getToken(): string | undefined {
    return StorageManager.get(Constants.tokenStorageKey);
  }

  setToken(value?: string): void {
    StorageManager.set(Constants.tokenStorageKey, value);
  }

  getRefreshToken(): string | undefined {
    return StorageManager.get(Constants.refreshTokenStorageKey);
  }

  setRefreshToken(value?: string): void {
    StorageManager.set(Constants.refreshTokenStorageKey, value);
  }

  setTokenExpire(value?: string): void {
    StorageManager.set(Constants.tokenExpires, value);
  }

  getUserProfile(): SignInProfile | undefined {
    return StorageManager.get(Constants.userProfileStorageKey);
  }

  getUsername(): string | undefined {
    return this.getUserProfile()?.username;
  }

  getName(): string | undefined {
    const { fullArabicName, fullEnglishName } = this.getUserProfile() ?? {};
    const language = StorageManager.get<string>(Constants.languageStorageKey) ?? '';
    return nameByLanguage(language, fullArabicName, fullEnglishName);
  }

  private request(credential: CredentialVm, containerIds?: string[]): Observable<Grant> {
    return this.accounts.login(credential, containerIds).pipe(
      timeout(longestWaitMs),
      switchMap(async reply => {
        const grant = readGrant(reply, credential);
        if (grant.step === 'signedIn') {
          const { username: owner } = grant.profile;
          this.keep(reply, grant.profile);
          await this.fingerprint.recognise(owner).catch(error => console.warn(error));
          if (!credential.code) {
            await this.checkFingerprint({ ...credential, owner });
          }
        }
        return grant;
      }),
    );
  }

  private takeUpAgain(credential: CredentialVm): Observable<Grant> | undefined {
    const withheld = this.attempt.takeUpAgain(credential);
    if (!withheld) {
      return undefined;
    }
    this.keep(withheld.tokens, withheld.grant.profile);
    return of(withheld.grant);
  }

  private keep(reply: TokenReply, profile: SignInProfile): void {
    if (!reply.access_token) {
      throw new Error('The token reply holds no token.');
    }
    this.setToken(reply.access_token);
    this.setRefreshToken(reply.refresh_token);
    StorageManager.set(Constants.userProfileStorageKey, profile);
  }

  private async credentialAfterPrompt(): Promise<CredentialVm> {
    const credential = await this.fingerprint.getCredential();
    if (!credential) {
      // Switched on in the settings, which know no password.
      throw this.tell('login.fingerprintNeedsPassword', new Error('No credential is kept.'));
    }
    if (!(await this.fingerprint.grantAccess())) {
      throw markTold(new Error('The biometric prompt was not passed.'));
    }
    return credential;
  }

  private tell(message: string, cause: Error): Error {
    void this.messages.showErrorToast(message);
    return markTold(cause);
  }
}
