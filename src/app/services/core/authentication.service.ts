import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, from, type Observable, of, Subject, switchMap, timeout } from 'rxjs';
import { Constants } from '@app/constants';
import { LanguageEnum } from '@app/enum/language.enum';
import type { CredentialVm, SignInProfile, TokenReply, UaePassChangeEmail } from '@app/models/sign-in.model';
import { AccountService } from '@app/services/account.service';
import { StorageManager } from '@app/utilities/storage-manager';
import { markTold } from '@app/utilities/told-failures';
import { FingerprintService } from './fingerprint.service';
import { type Grant, readGrant } from './grant';
import { IdentityAttempt } from './identity-attempt';
import { MessagesService } from './messages.service';

const longestWaitMs = 30_000;
// The provider's code is taken up again by a mere tap, which somebody else may make later.
const codeStaysGoodMs = 60_000;

/** A granted sign-in that could not be led into the app. */
interface Withheld {
  grant: Grant;
  token: string;
  refreshToken?: string;
  since: number;
}

/** Who is signed in: the stored tokens and profile, signing in and out. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly accounts = inject(AccountService);
  private readonly fingerprint = inject(FingerprintService);
  private readonly messages = inject(MessagesService);

  /** Everything in memory that belongs to the user empties itself on it. */
  readonly signedOut = new Subject<void>();
  /** Tells what was asked for before a sign-out from what came after it. */
  signOuts = 0;
  readonly identityAttempt = new IdentityAttempt();
  uaePassChangeEmailRequired?: UaePassChangeEmail;
  uaePassOldEmail?: string;
  private withheld?: Withheld;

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

  /**
   * Signs out somebody whose way into the app has failed. Only this run of the app remembers the grant, and gives it to
   * whoever brings the same proof next: a code that is spent can't be sent twice.
   */
  withhold(grant: Grant): void {
    const token = this.getToken();
    this.withheld = token
      ? { grant, token, refreshToken: this.getRefreshToken(), since: Date.now() }
      : undefined;
    this.forgetUser();
  }

  /** The same proof is still as good as before. */
  get isWithheld(): boolean {
    return !!this.withheld;
  }

  /** The provider's code whose way into the app has just failed. */
  get withheldCode(): string | undefined {
    const { grant, since = 0 } = this.withheld ?? {};
    return Date.now() - since < codeStaysGoodMs ? grant?.credential.code : undefined;
  }

  /** Whoever begins anew has to prove everything anew. */
  dropWithheld(): void {
    this.withheld = undefined;
  }

  /** Never fails the sign-in that it follows. */
  async checkFingerprint(credential: CredentialVm): Promise<void> {
    await this.fingerprint.enrol(credential).catch(error => console.warn(error));
  }

  /** Fails with the cause, marked as told unless the request got no answer. */
  loginWithFingerprint(containerIds?: string[]): Observable<Grant> {
    return defer(() => from(this.credentialAfterPrompt())).pipe(
      switchMap(({ username, password }) => this.login(username, password, undefined, containerIds)),
      catchError(error => {
        const refused = error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
        throw refused ? this.askToSignInAgain(error) : error;
      }),
    );
  }

  logout(): void {
    // Sent while the token is still stored, so that the back end knows who leaves.
    this.accounts.logout().subscribe({ error: () => undefined });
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
    const profile = this.getUserProfile();
    return StorageManager.get(Constants.languageStorageKey) === LanguageEnum.Arabic
      ? profile?.fullArabicName
      : profile?.fullEnglishName;
  }

  private request(credential: CredentialVm, containerIds?: string[]): Observable<Grant> {
    return this.accounts.login(credential, containerIds).pipe(
      timeout(longestWaitMs),
      switchMap(async reply => {
        const grant = readGrant(reply, credential);
        if (grant.step === 'signedIn') {
          this.keep(reply, grant.profile);
          if (!credential.code) {
            await this.checkFingerprint(credential);
          }
        }
        return grant;
      }),
    );
  }

  private takeUpAgain(credential: CredentialVm): Observable<Grant> | undefined {
    const { withheld } = this;
    this.withheld = undefined;
    if (!withheld || JSON.stringify(withheld.grant.credential) !== JSON.stringify(credential)) {
      return undefined;
    }
    const { grant, token, refreshToken } = withheld;
    this.keep({ access_token: token, refresh_token: refreshToken }, grant.profile);
    return of(grant);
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
    if (!(await this.fingerprint.grantAccess())) {
      throw markTold(new Error('The biometric prompt was not passed.'));
    }
    const credential = await this.fingerprint.getCredential();
    if (!credential) {
      throw this.askToSignInAgain(new Error('No credential is kept for the biometric sign-in.'));
    }
    return credential;
  }

  private askToSignInAgain(cause: Error): Error {
    void this.messages.showErrorToast('login.reloginAgainMessage');
    return markTold(cause);
  }
}
