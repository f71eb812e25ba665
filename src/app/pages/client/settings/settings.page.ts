/*
 * Shows and changes settings that are kept on the device, and reads them again on each entry along
 * with the app's version. The switch for finger or face is only a request: setPermission tries to
 * fulfil it and then sets the control from the permission that is stored. The colour-blind theme
 * is a class on the body plus a stored mark.
 */
import { Component, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { environment } from '@environments/environment';
import { Constants } from '@app/constants';
import { DevicePlatform } from '@app/device/platform';
import { SystemSettings } from '@app/device/system';
import { languages } from '@app/enum/language.enum';
import { BaseComponent } from '@app/pages/base.component';
import { AppManifestService } from '@app/services/app-manifest.service';
import { FingerprintService } from '@app/services/core/fingerprint.service';
import { LanguageService } from '@app/services/core/language.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';
import { StorageManager } from '@app/utilities/storage-manager';

/** What belongs to the phone and not to the account: language, colours, signing in by finger or face. */
@Component({
  selector: 'app-settings',
  templateUrl: './settings.page.html',
  styleUrl: './settings.page.scss',
  imports: [SharedModule],
})
export class SettingsPage extends BaseComponent {
  private readonly fingerprint = inject(FingerprintService);
  private readonly languageService = inject(LanguageService);
  private readonly appSettings = inject(AppManifestService);
  private readonly messages = inject(MessagesService);
  private readonly platform = inject(DevicePlatform);
  private readonly systemSettings = inject(SystemSettings);

  override customBackUrl = 'client/home';
  readonly showCopyright = environment.showCopyright;
  readonly isBlindChecked = new FormControl(false, { nonNullable: true });
  readonly isEnableFingerprint = new FormControl(false, { nonNullable: true });
  version = '';
  env = '';

  override ionViewWillEnter(): void {
    void this.showPermission();
    // Any stored value counts as on, so off has to be kept as undefined.
    this.isBlindChecked.setValue(StorageManager.get(Constants.colorBlindStorageKey) !== undefined);
    // A version or environment absent from the reply becomes an empty string, so both fields stay
    // strings.
    this.load(
      'app settings',
      () => this.appSettings.get(),
      ({ version = '', environment: env = '' }) => Object.assign(this, { version, env }),
      { refused: () => undefined, isFailureShown: () => true },
    );
    super.ionViewWillEnter();
  }

  get languageName(): string | undefined {
    return languages.find(({ code }) => code === this.currentLanguage)?.name;
  }

  showLanguages(): void {
    this.languageService.showLanguages();
  }

  toggleColorBlindTheme(isOn: boolean): void {
    document.body.classList.toggle('color-blind', isOn);
    // Turns false into undefined. A stored false would show the switch as on at the next entry.
    StorageManager.set(Constants.colorBlindStorageKey, isOn || undefined);
  }

  /** The switch shows in the end what holds, whatever the user has asked for. */
  async setPermission(isOn: boolean): Promise<void> {
    try {
      await (isOn ? this.switchOn() : this.fingerprint.refuse());
    } finally {
      // Runs also when switching fails, so the control goes back to the stored permission before
      // the error reaches the caller.
      await this.showPermission();
    }
  }

  private async switchOn(): Promise<void> {
    // Comes before any question, since there is nothing to permit without biometrics. The alert's
    // callback opens the app's page in the system settings, and the switch returns to what is
    // stored.
    if (!(await this.fingerprint.isAvailable())) {
      await this.messages.showAlert(
        undefined,
        'settings.permisionsFromOS',
        undefined,
        () => this.systemSettings.openAppPage(),
        'center-alert',
      );
    } else if (!(await this.fingerprint.hasPermission())?.hasPermission) {
      // An iPhone asks by itself before it looks at a face for the first time.
      await (this.platform.kind === 'android'
        ? this.fingerprint.grantPermission()
        : this.fingerprint.activate());
    }
  }

  /**
   * A missing permission record counts as off. Besides the page's entry, setPermission relies on
   * this to correct a control that the user has already moved.
   */
  private async showPermission(): Promise<void> {
    this.isEnableFingerprint.setValue(!!(await this.fingerprint.hasPermission())?.hasPermission);
  }
}
