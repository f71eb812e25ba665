import { Component, EventEmitter, Input, Output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { eye, eyeOff, fingerPrint, helpCircleOutline } from 'ionicons/icons';
import { environment } from '@environments/environment';
import { ChallengeComponent } from '@app/components/challenge/challenge.component';
import { PasswordToggleDirective } from '@app/directives/password-toggle.directive';
import { CustomValidators, signInName } from '@app/utilities/custom-validators';

export interface LoginValues {
  username: string;
  password: string;
}

/** Name and password. Apart from the page, which shows them only to those who ask, so that it stands sooner. */
@Component({
  selector: 'app-login-form',
  templateUrl: './login-form.component.html',
  styleUrl: './login-form.component.scss',
  imports: [
    ChallengeComponent,
    IonButton,
    IonIcon,
    IonInput,
    IonRouterLinkWithHref,
    PasswordToggleDirective,
    ReactiveFormsModule,
    RouterLink,
    TranslatePipe,
  ],
})
export class LoginFormComponent {
  @Input() isBusy = false;
  @Input() hasFingerprint = false;
  @Output() readonly sent = new EventEmitter<LoginValues>();
  @Output() readonly fingerprint = new EventEmitter<void>();
  @Output() readonly help = new EventEmitter<void>();

  readonly loginFormGroup = new FormGroup({
    username: new FormControl('', { nonNullable: true, validators: CustomValidators.username }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });
  readonly isRecaptchaEnabled = environment.recaptcha.loginEnabled;
  challengeToken?: string;

  constructor() {
    addIcons({ eye, eyeOff, fingerPrint, helpCircleOutline });
  }

  @Input() set username(username: string | undefined) {
    if (username) {
      this.loginFormGroup.patchValue({ username });
    }
  }

  get canLogin(): boolean {
    return this.loginFormGroup.valid && this.isFree;
  }

  /** Neither signing in nor waiting for the challenge. */
  get isFree(): boolean {
    return !this.isBusy && (!this.isRecaptchaEnabled || !!this.challengeToken);
  }

  send(): void {
    if (this.canLogin) {
      const { username, password } = this.loginFormGroup.getRawValue();
      this.sent.emit({ username: signInName(username), password });
    }
  }
}
