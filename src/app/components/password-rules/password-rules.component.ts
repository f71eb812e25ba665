import { booleanAttribute, Component, Input } from '@angular/core';
import { Constants } from '@app/constants';
import { SharedModule } from '@app/shared.module';
import type { NewPasswordForm } from './new-password-form';

/** Two fields for a new password. What it still lacks is listed while it is being typed. */
@Component({
  selector: 'app-password-rules',
  templateUrl: './password-rules.component.html',
  styleUrl: './password-rules.component.scss',
  imports: [SharedModule],
})
export class PasswordRulesComponent {
  @Input({ required: true }) form!: NewPasswordForm;
  @Input() maxLength: number = Constants.passwordMaxLength;
  @Input() passwordLabel = 'forgetPassword.newPassword';
  @Input() confirmLabel = 'register.confirmPassword';
  /** Shows the mark of required fields, for a form where others are not. */
  @Input({ transform: booleanAttribute }) isRequired = false;
  readonly minLength = Constants.passwordMinLength;

  get rules(): { text: string; value?: number; isMet: boolean }[] {
    const { errors } = this.form.controls.newPassword;
    return [
      { text: 'forgetPassword.minLengthMsg', value: this.minLength, isMet: !errors?.['minlength'] },
      { text: 'forgetPassword.passwordPattern', isMet: !errors?.['pattern'] },
      { text: 'forgetPassword.maxLengthMsg', value: this.maxLength, isMet: !errors?.['maxlength'] },
    ];
  }

  get isBroken(): boolean {
    return this.rules.some(({ isMet }) => !isMet);
  }
}
