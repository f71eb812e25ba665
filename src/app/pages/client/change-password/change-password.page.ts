import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { newPasswordForm } from '@app/components/password-rules/new-password-form';
import { PasswordRulesComponent } from '@app/components/password-rules/password-rules.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { BaseComponent } from '@app/pages/base.component';
import { AccountService } from '@app/services/account.service';
import { orFound } from '@app/services/calls/lost-answers';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { UserService } from '@app/services/user.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';

@Component({
  selector: 'app-change-password',
  templateUrl: './change-password.page.html',
  imports: [PasswordRulesComponent, SharedModule, StepFrameComponent],
})
export class ChangePasswordPage extends BaseComponent {
  private readonly users = inject(UserService);
  private readonly accounts = inject(AccountService);
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  readonly changePasswordForm = new FormGroup({
    currentPassword: new FormControl('', { nonNullable: true, validators: Validators.required }),
    newPasswords: newPasswordForm(),
  });
  isSending = false;

  get isIncomplete(): boolean {
    const { currentPassword, newPasswords } = this.changePasswordForm.controls;
    return [currentPassword, ...Object.values(newPasswords.controls)].some(({ invalid }) => invalid);
  }

  sendChangePassword(): void {
    if (this.changePasswordForm.invalid) {
      return;
    }
    const { currentPassword, newPasswords } = this.changePasswordForm.getRawValue();
    const change = this.users
      .changePassword({ currentPassword, ...newPasswords })
      .pipe(orFound<unknown>(() => this.signInWith(newPasswords.newPassword)));
    this.send('isSending', change, {
      done: () => {
        void this.messages.showSuccessToast('forgetPassword.passwordChangedSuccessfully');
        this.whenShown(() => void goBack(this.navigation));
      },
    });
  }

  /** Only a password that holds gets an answer. The tokens are nobody's. */
  private signInWith(password: string) {
    const username = this.authentication.getUsername();
    return this.accounts
      .login({ username, password: encodeURIComponent(password), grant_type: 'password' })
      .pipe(map(() => true));
  }
}
