import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { ResetTargets } from '@app/models/profile.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';

/** Tells how the account gets its new password: by a link, or by SMS at once. */
@Component({
  selector: 'app-forget-password-success',
  templateUrl: './forget-password-status.page.html',
  imports: [SharedModule, StepFrameComponent],
})
export class ForgetPasswordSuccessPage extends BaseComponent {
  private readonly navigation = inject(NavController);
  override customBackUrl = 'public/login';
  /** Nothing when the new password itself went out. */
  readonly targets = inject(StepperService).get<ResetTargets>(Steps.ResetPsswordUserType);

  get message(): string {
    const { maskedEmail, maskedMobile } = this.targets ?? {};
    // An account may have only one of them.
    const text = !maskedEmail
      ? 'forgetPassword.linkSentBySms'
      : !maskedMobile
        ? 'forgetPassword.linkSentByEmail'
        : 'forgetPassword.successMessage';
    return this.translateService
      .instant(text)
      .replace('-email-', leftToRight(maskedEmail))
      .replace('-mobile-', leftToRight(maskedMobile));
  }

  goBack(): void {
    void this.navigation.navigateBack('/public/login');
  }
}

/** Keeps the order of its signs inside an Arabic sentence. */
function leftToRight(text?: string | null): () => string {
  return () => `\u2066${text ?? ''}\u2069`;
}
