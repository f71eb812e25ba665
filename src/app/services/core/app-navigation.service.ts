import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Dialler, type EmailDraft, MapLauncher, MessageComposer } from '@app/device/hand-off';
import { InAppBrowser } from '@app/device/in-app-browser';
import { DevicePlatform } from '@app/device/platform';
import { MessagesService } from './messages.service';

type Report = (key: string) => void;

// What iOS reports when a page is left before it has loaded.
const cancelledLoad = -999;

/** Hands the user over to the phone: calls, messages, map apps and web pages. */
@Injectable({ providedIn: 'root' })
export class AppNavigationService {
  private readonly platform = inject(DevicePlatform);
  private readonly dialler = inject(Dialler);
  private readonly composer = inject(MessageComposer);
  private readonly maps = inject(MapLauncher);
  private readonly browser = inject(InAppBrowser);
  private readonly messages = inject(MessagesService);
  private readonly translate = inject(TranslateService);

  async call(mobileNumber: string): Promise<void> {
    const canCall = await this.dialler.canCall().catch(() => undefined);
    if (canCall === undefined) {
      return;
    }
    if (!canCall) {
      await this.messages.showErrorToast('helpCenter.notSupportedDevice');
      return;
    }
    await this.dialler
      .call(dialled(mobileNumber))
      .catch(() => this.messages.showErrorToast('helpCenter.dontHavePermissionToCall'));
  }

  async navigateToWebsite(
    url: string,
    askBeforeNavigate: boolean,
    enableLocation: boolean,
    closeUrl: string | undefined,
    result: Report,
    error: Report,
  ): Promise<void> {
    const agreed =
      !askBeforeNavigate ||
      (await this.messages.showConfirmAlert(
        'webNavigation.externalLinkTitle',
        'webNavigation.externalLinkMessage',
        'general.continue',
        'general.no',
      ));
    if (agreed) {
      this.open(url, enableLocation, closeUrl, result, error);
    }
  }

  open(
    url: string,
    enableLocation: boolean,
    closeUrl: string | undefined,
    result: Report,
    error: Report,
  ): void {
    const page = this.browser.open(url, { addressBar: enableLocation, clearCache: true });
    if (!page) {
      error('webNavigation.externalWebError');
      return;
    }
    page.events.subscribe(event => {
      if (event.type === 'exit') {
        result('webNavigation.externalWebClosed');
      } else if (event.type === 'loadstart' && closeUrl && event.url.includes(closeUrl)) {
        page.close();
      } else if (event.type === 'loaderror' && !this.isCancelledLoad(event.code)) {
        error('webNavigation.externalWebError');
        page.close();
      }
    });
  }

  sendSMS({ number = '', body = '' }: { number?: string; body?: string }): Promise<void> {
    return this.composer.sms(number, body);
  }

  sendEmail(email: EmailDraft): Promise<void> {
    return this.composer.email(email);
  }

  mapNavigation({ latitude, longitude }: { latitude: number; longitude: number }): Promise<void> {
    const text = (key: string): string => this.translate.instant(`mapNavigation.${key}`);
    return this.maps
      .navigateTo(latitude, longitude, {
        chooserTitle: text('appSelectionOptions.dialogHeaderText'),
        chooserCancel: text('appSelectionOptions.cancelButtonText'),
        rememberTitle: text('rememberChoiseText.headerText'),
        rememberText: text('rememberChoiseText.bodyText'),
        rememberYes: text('rememberChoiseText.yesButtonText'),
        rememberNo: text('rememberChoiseText.noButtonText'),
      })
      .catch(() => this.messages.showErrorToast());
  }

  private isCancelledLoad(code?: number): boolean {
    return this.platform.kind === 'ios' && code === cancelledLoad;
  }
}

function dialled(phoneNumber: string): string {
  const digits = phoneNumber.replace(/\D/g, '');
  return phoneNumber.trim().startsWith('+') ? `+${digits}` : digits;
}
