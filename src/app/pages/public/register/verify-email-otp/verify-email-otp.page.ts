import { Component, inject, ViewChild } from '@angular/core';
import { catchError, defer, type Observable, of, switchMap, throwError } from 'rxjs';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { SendOTP } from '@app/models/registration.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { CredentialVm } from '@app/models/sign-in.model';
import { markTold } from '@app/services/calls/told-failures';
import { AuthenticationService } from '@app/services/core/authentication.service';
import type { Grant } from '@app/services/core/grant';
import { GrantStepsService } from '@app/services/core/grant-steps.service';
import { SharedModule } from '@app/shared.module';
import { succeeded } from '@app/utilities/replies';
import { RegistrationStep } from '../registration-step';

const spinner = ['emailOTPId'];

/** Proves the e-mail address. Where that is the new one of an old account, its owner is signed in with it at once. */
@Component({
  selector: 'app-verify-email-otp',
  templateUrl: './verify-email-otp.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class VerifyEmailOtpPage extends RegistrationStep {
  private readonly authentication = inject(AuthenticationService);
  private readonly grantSteps = inject(GrantStepsService);
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;

  readonly record = this.needs<SendOTP>(Steps.RegistartionSendEmailOTP, 'public/register') ?? {};
  readonly change = this.authentication.attempt.uaePassChangeEmailRequired;
  /** Of whoever came by password, and signs in with the same one. Nobody else keeps it once that is granted. */
  private readonly password = this.keys.get<CredentialVm>(Steps.LoginCredentials)?.password;
  /** A right code is spent: if the sign-in after it fails, the next press only signs in. */
  private isConfirmed = false;

  isSending = false;
  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSending',
    verify: otp => (this.change ? this.confirmAndSignIn(otp) : this.confirm(otp)),
    verified: { steer: grant => this.goOn(grant) },
    request: () => this.users.sendOTPEmail(this.record, spinner),
    requested: indicator => {
      this.keys.set(Steps.RegistartionIdentityIndicator, indicator);
      this.isConfirmed = false;
    },
    afterRequest: () => 'keep',
  });

  override ionViewDidEnter(): void {
    this.otp?.focus();
    super.ionViewDidEnter();
  }

  private confirm(otpValue: string): Observable<ReplyEnvelope<unknown>> {
    const identityIndicator = this.keys.get<string>(Steps.RegistartionIdentityIndicator) ?? '';
    return this.users.verifyOtpEmail({ identityIndicator, otpValue }, spinner);
  }

  private confirmAndSignIn(otp: string): Observable<ReplyEnvelope<unknown>> {
    const signIn = this.grantSteps.signIn(
      defer(() => this.login()),
      undefined,
      spinner,
    );
    return (this.isConfirmed ? of(succeeded(undefined)) : this.confirm(otp)).pipe(
      switchMap(reply => {
        this.isConfirmed = reply.isSuccess;
        return reply.isSuccess ? signIn.pipe(catchError(cause => this.keepCode(cause))) : of(reply);
      }),
    );
  }

  private login(): Observable<Grant> {
    const { code, uaePassProfile } = this.change ?? {};
    const { emailAddress } = this.record;
    return this.authentication.login(
      emailAddress,
      this.password,
      undefined,
      spinner,
      code,
      uaePassProfile ?? undefined,
    );
  }

  /** The sign-in was refused, not the code: that stays in its boxes. */
  private keepCode(cause: unknown): Observable<never> {
    return throwError(() => markTold(new Error('The sign-in with the new address has failed.', { cause })));
  }

  private goOn(grant: unknown): void {
    if (!this.change) {
      this.openNext('traffic-profile');
    } else if ((grant as Grant).step === 'secondFactor' && this.change.code) {
      // A second factor needs the password, which only the sign-in page can ask for.
      void this.navigation.navigateBack('/public/login');
    }
  }
}
