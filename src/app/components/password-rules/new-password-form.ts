import {
  type AbstractControl,
  FormControl,
  FormGroup,
  type ValidationErrors,
  type ValidatorFn,
  Validators,
} from '@angular/forms';
import { Constants } from '@app/constants';

// A small and a capital letter, a digit and one of thirty signs.
const pattern = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)(?=.*[!@#$%^&*()\-_=+`~[\]{}?|<>:".,';]).*$/;

export type NewPasswordForm = FormGroup<{
  newPassword: FormControl<string>;
  confirmPassword: FormControl<string>;
}>;

/** A new password and its repetition, for `app-password-rules`; alone or as a part of a larger form. */
export function newPasswordForm(maxLength: number = Constants.passwordMaxLength): NewPasswordForm {
  const text = (...validators: ValidatorFn[]): FormControl<string> =>
    new FormControl('', { nonNullable: true, validators });
  return new FormGroup(
    {
      newPassword: text(
        Validators.required,
        Validators.minLength(Constants.passwordMinLength),
        Validators.maxLength(maxLength),
        Validators.pattern(pattern),
      ),
      confirmPassword: text(Validators.required),
    },
    { validators: matches },
  );
}

function matches({
  value,
}: AbstractControl<{ newPassword: string; confirmPassword: string }>): ValidationErrors | null {
  return value.confirmPassword && value.confirmPassword !== value.newPassword ? { mismatch: true } : null;
}
