import { Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeOutline, globeOutline } from 'ionicons/icons';
import { type Observable, of, Subject, switchMap, takeUntil } from 'rxjs';
import { environment } from '@environments/environment';
import { Constants } from '@app/constants';
import { DevicePlatform } from '@app/device/platform';
import { Steps } from '@app/enum/steps.enum';
import { BaseComponent } from '@app/pages/base.component';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { CommonService } from '@app/services/core/common.service';
import { FingerprintService } from '@app/services/core/fingerprint.service';
import type { Grant } from '@app/services/core/grant';
import { GrantStepsService } from '@app/services/core/grant-steps.service';
import { IdentityProviderService } from '@app/services/core/identity-provider.service';
import { LanguageService } from '@app/services/core/language.service';
import { LoginService } from '@app/services/core/login.service';
import { StepperService } from '@app/services/core/stepper.service';
import { StorageManager } from '@app/utilities/storage-manager';
import { LoginFormComponent, type LoginValues } from './login-form/login-form.component';

const spinner = ['loginId'];

/** What every customer sees first: the ways into the account, and out to what needs none. */
@Component({
  selector: 'app-login',
  templateUrl: './login.page.html',
  styleUrl: './login.page.scss',
  // Each part by itself: the bundle of most pages would delay the first one.
  imports: [
    IonButton,
    IonContent,
    IonIcon,
    IonRouterLinkWithHref,
    LoginFormComponent,
    RouterLink,
    TranslatePipe,
  ],
})
export class LoginPage extends BaseComponent {
  private readonly authentication = inject(AuthenticationService);
  protected readonly grantSteps = inject(GrantStepsService);
  private readonly identityProvider = inject(IdentityProviderService);
  private readonly fingerprint = inject(FingerprintService);
  private readonly language = inject(LanguageService);
  private readonly entry = inject(LoginService);
  private readonly steps = inject(StepperService);

  readonly showUAEPassLogin = environment.showAndroidUAEPass || inject(DevicePlatform).kind !== 'android';
  readonly environmentName = environment.showVersion ? environment.name : undefined;

  /** One for all ways in, from the tap until the page is left or the attempt has failed. */
  isSigningIn = false;
  showTraditionalLogin = !this.showUAEPassLogin;
  hasFingerprintPermission = false;
  /** Known from the provider, for the form. */
  username?: string;
  private readonly left = new Subject<void>();
  /** With it the provider's app has returned. */
  private readonly code = inject(ActivatedRoute).snapshot.paramMap.get('code');

  constructor() {
    super();
    addIcons({ closeOutline, globeOutline });
    void inject(CommonService).hideSplashScreen();
  }

  override ionViewWillEnter(): void {
    this.authentication.beginAnew();
    super.ionViewWillEnter();
  }

  override ionViewDidEnter(): void {
    // An address alone signs nobody in, and a code only once.
    if (this.code && this.authentication.identityAttempt.takeCode(this.code)) {
      this.signIn(this.loginByCode(this.code));
    }
    void this.offerFingerprint();
    super.ionViewDidEnter();
  }

  /** The provider's page would open over the next one, and its code would sign in somebody who has gone on. */
  override ionViewWillLeave(): void {
    this.left.next();
    this.authentication.identityAttempt.giveUp();
    super.ionViewWillLeave();
  }

  login({ username, password }: LoginValues): void {
    this.signIn(this.authentication.login(username, encodeURIComponent(password), undefined, spinner));
  }

  loginWithFingerprint(): void {
    const request = this.authentication.loginWithFingerprint(spinner);
    this.send('isSigningIn', this.grantSteps.signIn(request, undefined, spinner), {
      ended: how => {
        this.steps.set(Steps.TriedBiometric, true);
        this.hasFingerprintPermission = how === 'done' || this.authentication.attempt.isWithheld;
      },
    });
  }

  loginByUaePass(): void {
    const code = this.authentication.attempt.withheldCode;
    const codes = code ? of(code) : this.identityProvider.askForCode(spinner).pipe(takeUntil(this.left));
    this.signIn(codes.pipe(switchMap(known => this.loginByCode(known))));
  }

  showLanguages(): void {
    this.language.showLanguages();
  }

  private async offerFingerprint(): Promise<void> {
    const choice = await this.fingerprint.hasPermission().catch(() => undefined);
    this.hasFingerprintPermission = !!choice?.hasPermission;
    if (
      this.hasFingerprintPermission &&
      this.fingerprint.isOfLastUser &&
      this.isShown &&
      !this.code &&
      !this.steps.get(Steps.TriedBiometric) &&
      !StorageManager.getTemporary(Constants.loggedInBeforeStorageKey) &&
      StorageManager.get(Constants.requiredUpdateStorageKey) !== true
    ) {
      this.loginWithFingerprint();
    }
  }

  private loginByCode(code: string): Observable<Grant> {
    return this.authentication.login(undefined, undefined, undefined, spinner, code);
  }

  private signIn(request: Observable<Grant>): void {
    const enter = ({ wayIn, profile }: Grant): Observable<unknown> =>
      this.entry.goToClient(wayIn, profile.preferredLanguage);
    this.send('isSigningIn', this.grantSteps.signIn(request, enter, spinner), {
      done: ({ step, profile, credential }) => {
        if (step === 'secondFactor' && credential.code) {
          this.showTraditionalLogin = true;
          this.username = profile.ownerLoginInfo?.username;
        }
      },
    });
  }
}
