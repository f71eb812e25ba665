import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, defer, finalize, type Observable, switchMap } from 'rxjs';
import { languages } from '@app/enum/language.enum';
import { Steps } from '@app/enum/steps.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { CredentialVm, SignInProfile } from '@app/models/sign-in.model';
import { succeeded } from '@app/utilities/replies';
import { markTold } from '@app/utilities/told-failures';
import { AuthenticationService } from './authentication.service';
import type { Grant } from './grant';
import { LanguageService } from './language.service';
import { endOfWayIn, LoginService } from './login.service';
import { MessagesService } from './messages.service';
import { SpinnerService } from './spinner.service';
import { StepperService } from './stepper.service';

/** Carries out what a granted sign-in asks for next, whichever page has sent it. */
@Injectable({ providedIn: 'root' })
export class GrantStepsService {
  private readonly authentication = inject(AuthenticationService);
  private readonly login = inject(LoginService);
  private readonly language = inject(LanguageService);
  private readonly messages = inject(MessagesService);
  private readonly spinners = inject(SpinnerService);
  private readonly steps = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);

  /**
   * A sign-in to its very end, as one call for `send`: the page's flag covers the way into the signed-in area too.
   * A refusal is told here. `enter` is where those who are signed in go on to; `containerIds` names the elements that
   * show a spinner all the way.
   */
  signIn(
    request: Observable<Grant>,
    enter: (profile: SignInProfile) => unknown = () => this.enterClientArea(),
    containerIds?: string[],
  ): Observable<ReplyEnvelope<Grant>> {
    const address = this.router.url;
    return defer(() => {
      this.spinners.showSpinner(containerIds);
      return request;
    }).pipe(
      catchError(error => {
        this.login.loginErrorMessage(error);
        throw markTold(error);
      }),
      switchMap(async grant => {
        // Who has gone elsewhere meanwhile is not called back for one more step.
        if (grant.step === 'signedIn' || this.router.url === address) {
          await this.carryOut(grant, enter);
        }
        return succeeded(grant);
      }),
      finalize(() => this.spinners.removeSpinner(containerIds)),
    );
  }

  async enterClientArea(preferredLanguage?: string | null): Promise<void> {
    const end = endOfWayIn();
    if (await this.login.isNeedRefelection(end)) {
      await this.login.reflectVehicles(true, end);
    } else if (this.isOtherLanguage(preferredLanguage)) {
      // The app starts again, finds the stored sign-in and goes on from there.
      this.language.changeLanguage(preferredLanguage);
    } else {
      await this.login.goToClient(end);
    }
  }

  /** The passwords that wait for the next step of a sign-in. */
  forgetCredentials(): void {
    this.steps.set(Steps.LoginCredentials);
    this.steps.set(Steps.LoginAdditionlInformation);
  }

  private async carryOut(grant: Grant, enter: (profile: SignInProfile) => unknown): Promise<void> {
    const { step, profile, credential } = grant;
    const username = profile.ownerLoginInfo?.username;
    switch (step) {
      case 'changeEmail':
        this.authentication.uaePassOldEmail = username;
        this.authentication.uaePassChangeEmailRequired = {
          email: username,
          code: credential.code,
          uaePassProfile: profile.uaePassProfile,
        };
        // Registration signs in again at its end: with the provider's code, or else with this password.
        this.keepCredential(credential.code ? undefined : credential);
        await this.navigation.navigateForward('/public/register');
        break;
      case 'secondFactor':
        if (credential.code || credential.otpValue) {
          // A code goes with a password only, and no second one follows the first.
          await this.messages.showErrorToast('login.unableToSignIn');
        } else {
          this.keepCredential(credential);
          await this.openBelowSignIn('secondary-authentication');
        }
        break;
      case 'additionalData':
        this.keepCredential({ ...credential, username: credential.code ? username : credential.username });
        await this.openBelowSignIn('additional-information');
        break;
      case 'signedIn':
        this.forgetCredentials();
        this.steps.set(Steps.HomeNewLogin, { newLogin: true });
        try {
          await enter(profile);
        } catch (cause) {
          // Whoever reads this isn't signed in.
          this.authentication.withhold(grant);
          void this.messages.showErrorToast('login.unableToSignIn');
          throw markTold(new Error('The signed-in area could not be opened.', { cause }));
        }
    }
  }

  private keepCredential(credential?: CredentialVm): void {
    this.steps.set(Steps.LoginCredentials, credential && { ...credential, otpValue: undefined });
  }

  /** The sign-in page may hang below the provider's code; what follows it stays there. */
  private async openBelowSignIn(page: string): Promise<void> {
    const signIn = /^\/public\/login\/code\/[^/?#]+/.exec(this.router.url)?.[0] ?? '/public/login';
    const address = `${signIn}/${page}`;
    // Already there: the user has asked for a new code.
    if (this.router.url !== address) {
      await this.navigation.navigateForward(address);
    }
  }

  private isOtherLanguage(code?: string | null): code is string {
    return code !== this.language.currentLanguage && languages.some(language => language.code === code);
  }
}
