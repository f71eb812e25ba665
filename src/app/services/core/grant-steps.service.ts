import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  defer,
  finalize,
  lastValueFrom,
  type Observable,
  type ObservableInput,
  switchMap,
  takeUntil,
} from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { CredentialVm } from '@app/models/sign-in.model';
import { markTold } from '@app/services/calls/told-failures';
import { succeeded } from '@app/utilities/replies';
import { AuthenticationService } from './authentication.service';
import type { Grant } from './grant';
import { LoginService } from './login.service';
import { MessagesService } from './messages.service';
import { SpinnerService } from './spinner.service';
import { StepperService } from './stepper.service';

/** Carries out what a granted sign-in asks for next, whichever page has sent it. */
@Injectable({ providedIn: 'root' })
export class GrantStepsService {
  private readonly authentication = inject(AuthenticationService);
  private readonly login = inject(LoginService);
  private readonly messages = inject(MessagesService);
  private readonly spinners = inject(SpinnerService);
  private readonly steps = inject(StepperService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  /** Until the signed-in area is open, or can't be opened: what is left for it fades meanwhile. */
  isEntering = false;

  /**
   * A sign-in to its very end, as one call for `send`: the page's flag covers the way into the signed-in area too.
   * A refusal is told here. `enter` is where those who are signed in go on to; `containerIds` names the elements that
   * show a spinner all the way. Whoever is back on the sign-in page has given it up, wherever it is by then.
   */
  signIn(
    request: Observable<Grant>,
    enter: (grant: Grant) => ObservableInput<unknown> = ({ wayIn }) => this.login.goToClient(wayIn),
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
      takeUntil(this.authentication.signedOut),
      finalize(() => this.spinners.removeSpinner(containerIds)),
    );
  }

  private async carryOut(grant: Grant, enter: (grant: Grant) => ObservableInput<unknown>): Promise<void> {
    const { step, profile, credential } = grant;
    const username = profile.ownerLoginInfo?.username;
    switch (step) {
      case 'changeEmail':
        this.authentication.attempt.uaePassOldEmail = username;
        this.authentication.attempt.uaePassChangeEmailRequired = {
          email: username,
          code: credential.code,
          uaePassProfile: profile.uaePassProfile,
        };
        // Registration signs in again at its end: with the provider's code, or else with this password.
        this.keepCredential(credential.code ? undefined : credential);
        await this.navigation.navigateForward('/public/register');
        break;
      case 'secondFactor':
        if (credential.code) {
          // The code goes with a password only.
          await this.messages.showErrorToast('login.codeNeedsPassword');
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
        // Both hold the password.
        this.keepCredential();
        this.steps.set(Steps.LoginAdditionlInformation);
        this.steps.set(Steps.HomeNewLogin, { newLogin: true });
        // Told to whoever was here before, and no longer true.
        this.messages.closeToast('errors.sessionTimeOut');
        grant.wayIn.tryAgain();
        this.isEntering = true;
        try {
          // To its end even if the page has gone: the tokens are stored by now.
          const entry = defer(() => enter(grant)).pipe(takeUntil(this.authentication.signedOut));
          await lastValueFrom(entry, { defaultValue: undefined });
        } catch (cause) {
          // Whoever reads this isn't signed in.
          this.authentication.withhold(grant);
          void this.messages.showErrorToast('login.unableToSignIn');
          throw markTold(new Error('The signed-in area could not be opened.', { cause }));
        } finally {
          this.isEntering = false;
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
}
