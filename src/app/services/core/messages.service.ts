import { inject, Injectable, NgZone, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import type { AlertController } from '@ionic/angular/alert-controller';
import { NavController } from '@ionic/angular/nav-controller';
import type { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';
import { defer, EMPTY, type Observable, switchMap } from 'rxjs';
import { OverlayControllers } from './overlay-controllers';
import { OverlayService } from './overlay.service';
import { ToastPlace } from './toast-place';

type Handler = () => unknown;
type AlertOptions = NonNullable<Parameters<AlertController['create']>[0]> & {
  /** Stands in place of a message that is a mere text. */
  content?: HTMLElement;
};
type Alert = Awaited<ReturnType<AlertController['create']>>;
type Toast = Awaited<ReturnType<ToastController['create']>>;

export interface Choice<T> {
  value: T;
  label: string;
}

/** One line of a summary: what it is and how much, or a text alone. */
export interface SummaryLine {
  label?: string;
  value: string;
}

/**
 * Everything that the app tells or asks in passing. Texts are translation keys; a text that is none comes out
 * as it is. All of it stays text; only a picture, a summary and cleaned content are more.
 */
@Injectable({ providedIn: 'root' })
export class MessagesService {
  private readonly controllers = inject(OverlayControllers);
  private readonly overlays = inject(OverlayService);
  private readonly translate = inject(TranslateService);
  private readonly navigation = inject(NavController);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly toastPlace = inject(ToastPlace);
  private readonly zone = inject(NgZone);

  readonly duration = 4000;
  /** As it shows, for `closeToast` once it is outdated. */
  lastError?: string;
  currentAlert?: Alert;
  private alertsReplaced = Promise.resolve();
  /** By their texts, from the moment when they are asked for. */
  private readonly openToasts = new Map<string, Promise<Toast | undefined>>();
  private lastToast: Promise<unknown> = Promise.resolve();
  private readonly openQuestions = new Map<string, Promise<boolean>>();

  /** Closes the open toast whose message is `outdated` by this one. */
  showSuccessToast(message?: string, outdated?: string): Promise<void> {
    return this.showToast(
      this.text(message || 'general.successProcedure'),
      'toast-success',
      this.text(outdated),
    );
  }

  showErrorToast(message?: string, outdated?: string): Promise<void> {
    return this.showToast(this.text(message || 'errors.somethingWorng'), 'toast-error', this.text(outdated));
  }

  /** The back end's own text, as it comes. */
  showApiError(message?: string | null): Promise<void> {
    return this.showToast(message || this.text('errors.somethingWorng'), 'toast-error');
  }

  showAlert(
    title?: string,
    message?: string,
    btnText = 'general.ok',
    agreeHandler?: Handler,
    customClassName?: string,
  ): Promise<void> {
    return this.replaceAlert({
      header: this.text(title),
      message: this.text(message),
      cssClass: customClassName,
      buttons: [{ text: this.text(btnText), handler: this.calling(agreeHandler) }],
    });
  }

  /** A picture that the app holds, as a data address. Its title is its name, and no key. */
  showImageAlert(
    title: string | undefined,
    message: string,
    btnText = 'general.ok',
    agreeHandler?: Handler,
  ): Promise<void> {
    if (!isPictureData(message)) {
      return this.showErrorToast();
    }
    return this.replaceAlert({
      header: title,
      content: element('img', { src: message, alt: 'Select Image' }),
      cssClass: 'image-alert',
      buttons: [{ text: this.text(btnText), handler: this.calling(agreeHandler) }],
    });
  }

  /** Content written on the back end, cleaned of everything that could run. */
  showContentAlert(title: string | undefined, html: string, customClassName?: string): Promise<void> {
    const innerHTML = this.sanitizer.sanitize(SecurityContext.HTML, html) ?? '';
    return this.replaceAlert({
      header: this.text(title),
      content: element('div', { innerHTML }),
      cssClass: customClassName,
      buttons: [{ text: this.text('general.ok') }],
    });
  }

  showSucessRequest(title?: string, message?: string, btnText = 'general.home'): Promise<void> {
    return this.replaceAlert({
      header: this.text(title),
      message: this.text(message),
      cssClass: 'success-request',
      backdropDismiss: false,
      buttons: [{ text: this.text(btnText), handler: this.calling(() => this.goToHome()) }],
    });
  }

  /** Settles when the question has closed, however that happened: true after the first button. */
  showConfirmAlert(
    title?: string,
    message?: string,
    agreeText = 'general.yes',
    disagreeText = 'general.no',
    agreeHandler?: Handler,
    disagreeHandler?: Handler,
    dismissHandler?: Handler,
  ): Promise<boolean> {
    return this.ask(
      {
        header: this.text(title),
        message: this.text(message),
        buttons: [
          { text: this.text(agreeText), role: 'agree', handler: this.calling(agreeHandler) },
          { text: this.text(disagreeText), role: 'disagree', handler: this.calling(disagreeHandler) },
        ],
      },
      dismissHandler,
    );
  }

  /** A question that the phone's back button answers, too: with No. */
  offer(question: string | undefined, agreeText: string, disagreeText = 'general.close'): Promise<boolean> {
    return this.ask({
      message: this.text(question),
      cssClass: 'leavable',
      buttons: [
        { text: this.text(agreeText), role: 'agree' },
        { text: this.text(disagreeText), role: 'disagree' },
      ],
    });
  }

  /** Asks before something is done that may have been done already: the safe answer stands out. */
  confirmRepeat(title: string, question: string, agreeText: string): Promise<boolean> {
    return this.ask({
      header: this.text(title),
      message: this.text(question),
      buttons: [
        { text: this.text('general.cancel'), role: 'keep' },
        { text: this.text(agreeText), role: 'agree', cssClass: 'secondary' },
      ],
    });
  }

  /** The question and then the call, as one call for `send`. Ends without a reply after a No. */
  afterYes<T>(title: string, question: string, call: () => Observable<T>): Observable<T> {
    return defer(() => this.showConfirmAlert(title, question)).pipe(
      switchMap(agreed => (agreed ? call() : EMPTY)),
    );
  }

  /** Left only by its one button. `message` is a text, or the lines of a summary. */
  showAgreeConfirmAlert(
    title: string | undefined,
    message: string | SummaryLine[],
    agreeText: string,
    agreeHandler?: Handler,
  ): Promise<boolean> {
    return this.ask({
      header: this.text(title),
      ...(typeof message === 'string' ? { message: this.text(message) } : { content: summary(message) }),
      buttons: [{ text: this.text(agreeText), role: 'agree', handler: this.calling(agreeHandler) }],
    });
  }

  /** A spinner over the whole app, with a way out. Its answer takes it away again. */
  showWait(message: string, giveUp: Handler): () => void {
    const alert = this.present({
      message: this.text(message),
      cssClass: 'wait-alert',
      backdropDismiss: false,
      buttons: [{ text: this.text('general.cancel'), role: 'cancel', handler: this.calling(giveUp) }],
    });
    return () => void alert.then(shown => shown.dismiss());
  }

  /** A list to pick from; a tap on an entry chooses it at once and a tap outside closes the list. */
  async showChoice<T>(
    title: string,
    choices: Choice<T>[],
    current: T,
    choose: (value: T) => void,
  ): Promise<void> {
    await this.overlays.once(async () => {
      const { alerts } = await this.controllers.load();
      const alert = await alerts.create({
        header: this.text(title),
        cssClass: 'choice-alert',
        inputs: choices.map(({ value, label }) => ({
          type: 'radio' as const,
          label,
          value,
          checked: value === current,
          handler: this.calling(() => {
            void alert.dismiss();
            choose(value);
          }),
        })),
      });
      await alert.present();
    });
  }

  /** The next toast waits until it has gone. Takes the text as it shows, too. */
  closeToast(key: string): void {
    const message = this.text(key);
    const toast = this.openToasts.get(message);
    this.openToasts.delete(message);
    this.lastToast = this.lastToast.then(async () => (await toast)?.dismiss()).catch(() => undefined);
  }

  async dismissCurrentAlert(): Promise<void> {
    await this.currentAlert?.dismiss();
  }

  goToHome(): Promise<boolean> {
    return this.navigation.navigateRoot('/client/home');
  }

  private text(key?: string): string {
    return key ? this.translate.instant(key) : '';
  }

  /** One after the other: each stands above those that are open, once they have come to rest. */
  private async showToast(message: string, cssClass: string, outdated = ''): Promise<void> {
    this.closeToast(outdated);
    if (cssClass === 'toast-error') {
      this.lastError = message;
    }
    if (this.openToasts.has(message)) {
      return;
    }
    const isWanted = (): boolean => this.openToasts.get(message) === toast;
    const toast: Promise<Toast | undefined> = this.lastToast.then(async () => {
      await this.controllers.load();
      // It may have been closed before it came.
      return isWanted()
        ? this.openToast(message, cssClass, () => isWanted() && this.openToasts.delete(message))
        : undefined;
    });
    this.openToasts.set(message, toast);
    this.lastToast = toast.catch(() => undefined);
    await toast;
  }

  private async openToast(message: string, cssClass: string, closed: () => unknown): Promise<Toast> {
    const { toasts } = await this.controllers.load();
    const toast = await toasts.create({
      message: message,
      cssClass,
      duration: this.duration,
      position: 'bottom',
      buttons: [{ text: 'x', role: 'cancel', htmlAttributes: { 'aria-label': this.text('general.close') } }],
    });
    void toast.onWillDismiss().then(closed);
    this.toastPlace.take(toast);
    await toast.present();
    return toast;
  }

  /** One after the other, so that one is left of those that come at once, as after a double tap. */
  private replaceAlert(options: AlertOptions): Promise<void> {
    const replaced = this.alertsReplaced.then(async () => {
      await this.dismissCurrentAlert();
      this.currentAlert = await this.present(options);
    });
    this.alertsReplaced = replaced.catch(() => undefined);
    return replaced;
  }

  /** The same question is never open twice: who asks it again waits for the same answer. */
  private ask(options: AlertOptions, dismissHandler?: Handler): Promise<boolean> {
    const question = [options.header, options.message, options.content?.textContent].join('\n');
    const answer =
      this.openQuestions.get(question) ??
      this.open(options, dismissHandler).finally(() => this.openQuestions.delete(question));
    this.openQuestions.set(question, answer);
    return answer;
  }

  private async present({ content, ...options }: AlertOptions): Promise<Alert> {
    const { alerts } = await this.controllers.load();
    const alert = await alerts.create({ message: '', ...options });
    if (content) {
      // The framework would take markup in a message only if it took it in names that others have chosen, too.
      alert.querySelector('.alert-message')?.append(content);
    }
    await alert.present();
    return alert;
  }

  private async open(options: AlertOptions, dismissHandler?: Handler): Promise<boolean> {
    const cssClass = `question ${options.cssClass ?? ''}`;
    const alert = await this.present({ ...options, cssClass, backdropDismiss: false });
    const { role } = await alert.onDidDismiss();
    dismissHandler?.();
    return role === 'agree';
  }

  /**
   * The alert closes whatever the handler returns. It calls it outside the zone: a page that opens from there wouldn't
   * show what it learns by a promise.
   */
  private calling(handler?: Handler): () => void {
    return () => void this.zone.run(() => handler?.());
  }
}

/** Anything else is refused, so no address is loaded. */
function isPictureData(address: string): boolean {
  return /^data:image\/(png|jpe?g|gif|webp|bmp);base64,[A-Za-z0-9+/=\s]+$/i.test(address);
}

function element<K extends keyof HTMLElementTagNameMap>(
  name: K,
  has: Partial<HTMLElementTagNameMap[K]>,
  ...parts: HTMLElement[]
): HTMLElementTagNameMap[K] {
  const made = Object.assign(document.createElement(name), has);
  made.append(...parts);
  return made;
}

function summary(lines: SummaryLine[]): HTMLElement {
  const rows = lines.map(({ label, value }) =>
    label
      ? element(
          'p',
          {},
          element('span', { textContent: label }),
          element('strong', { textContent: value, dir: 'auto' }),
        )
      : element('p', { textContent: value }),
  );
  return element('div', { className: 'summary' }, ...rows);
}
