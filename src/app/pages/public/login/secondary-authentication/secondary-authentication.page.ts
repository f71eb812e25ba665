import { Component, inject, ViewChild } from '@angular/core';
import { catchError, type Observable } from 'rxjs';
import { CodeStep } from '@app/components/otp/code-step';
import { OtpComponent } from '@app/components/otp/otp.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { CredentialVm } from '@app/models/sign-in.model';
import { BaseComponent } from '@app/pages/base.component';
import { markTold } from '@app/services/calls/told-failures';
import { AuthenticationService } from '@app/services/core/authentication.service';
import type { Grant } from '@app/services/core/grant';
import { GrantStepsService } from '@app/services/core/grant-steps.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';

const spinner = ['OTP-ID'];

/** Asks for the code that follows the password. */
@Component({
  selector: 'app-secondary-authentication',
  templateUrl: './secondary-authentication.page.html',
  imports: [OtpComponent, SharedModule, StepFrameComponent],
})
export class SecondaryAuthenticationPage extends BaseComponent {
  private readonly authentication = inject(AuthenticationService);
  protected readonly grantSteps = inject(GrantStepsService);
  private readonly messages = inject(MessagesService);
  private credential?: CredentialVm;
  @ViewChild(OtpComponent) private readonly otp?: OtpComponent;

  isSigningIn = false;
  readonly code = new CodeStep(this, () => this.otp, {
    flag: 'isSigningIn',
    verify: otp => this.grantSteps.signIn(this.login(otp), undefined, spinner),
    verified: {},
    // The same request as the sign-in page's, which the back end answers with a new code.
    request: () => this.grantSteps.signIn(this.login().pipe(catchError(error => this.tellNoCode(error)))),
    afterRequest: () => 'empty',
  });

  override ionViewWillEnter(): void {
    const earlier = this.credential;
    this.credential = this.needs(Steps.LoginCredentials, 'public/login');
    // Those who have chosen a new password meanwhile come here a second time, with a new code.
    if (earlier && earlier !== this.credential) {
      this.otp?.reset();
    }
    super.ionViewWillEnter();
  }

  override ionViewDidEnter(): void {
    this.otp?.focus();
    super.ionViewDidEnter();
  }

  /** Nobody has tried to sign in here: the words for a refused sign-in would mislead. */
  private tellNoCode(error: object): never {
    void this.messages.showErrorToast();
    throw markTold(error);
  }

  private login(otp?: string): Observable<Grant> {
    const { username, password } = this.credential ?? {};
    return this.authentication.login(username, password, otp, spinner);
  }
}
