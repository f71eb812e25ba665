import { Directive, ElementRef, inject, type OnDestroy, type OnInit } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { RefresherCustomEvent } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { Subscription } from 'rxjs';
import { LanguageEnum } from '@app/enum/language.enum';
import type { Steps } from '@app/enum/steps.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { BackEndCalls, type Call, type LoadSteps, type SendSteps } from '@app/services/calls/back-end-calls';
import { refreshDelayMs } from '@app/services/calls/page-life';
import { StepperService } from '@app/services/core/stepper.service';
import { type BackButtonOwner, HardWareNavigationHelper } from '@app/utilities/hardware-navigation-helper';

/**
 * The base of every page and of every part of a page that calls the back end. A page that has steps of its own
 * (`ionViewWillEnter` …) calls those of the base last.
 */
@Directive()
export abstract class BaseComponent implements BackButtonOwner, OnInit, OnDestroy {
  protected readonly translateService = inject(TranslateService);
  private readonly stepperService = inject(StepperService);
  private readonly navController = inject(NavController);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly calls = new BackEndCalls(this, () => this.isShown);

  /** Off for a page that leaves the phone's back button to the page below. */
  isCustomHardwareBackEnabled = true;
  /** Where the phone's back button leads, such as "client/home"; without it one step back. Set before entering. */
  customBackUrl?: string;
  /** What ends when the page has left and isn't a call by `load` or `send`. */
  subscriptions: Subscription[] = [];
  isLoading = false;

  protected readonly untilDestroyed = new Subscription();
  // Parts of a page are never told that they enter or leave.
  private isEntered = true;

  get currentLanguage(): string {
    return this.translateService.getCurrentLang() ?? LanguageEnum.English;
  }

  get direction(): 'rtl' | 'ltr' {
    return this.currentLanguage === LanguageEnum.Arabic ? 'rtl' : 'ltr';
  }

  get isShown(): boolean {
    return this.isEntered && !this.host.closest('.ion-page-hidden');
  }

  /** While true the phone's back button does nothing, as during a payment. */
  get holdsBack(): boolean {
    return false;
  }

  /** What the phone's back button does in place of opening `customBackUrl`. */
  customBackAction?(): unknown;

  ngOnInit(): void {
    this.untilDestroyed.add(this.translateService.onLangChange.subscribe(() => this.onLanguageChanged()));
  }

  ionViewWillEnter(): void {
    this.isEntered = true;
    if (this.isCustomHardwareBackEnabled) {
      HardWareNavigationHelper.listen(this.customBackUrl, this);
    }
    this.calls.resume();
  }

  ionViewDidEnter(): void {}

  ionViewWillLeave(): void {
    this.isEntered = false;
    HardWareNavigationHelper.destroy(this);
  }

  ionViewDidLeave(): void {
    this.calls.dropReads();
    this.release();
  }

  /** Comes without the leaving steps when the whole area is replaced, as at sign-out. */
  ngOnDestroy(): void {
    this.isEntered = false;
    HardWareNavigationHelper.destroy(this);
    this.untilDestroyed.unsubscribe();
    this.release();
  }

  onLanguageChanged(): void {}

  showPageSpinner(): void {
    this.isLoading = true;
  }

  hidePageSpinner(): void {
    this.isLoading = false;
  }

  /** A copy without ties to the original; dates become ISO texts. */
  jsonCopy<T>(value: T): T {
    return value === undefined ? value : (JSON.parse(JSON.stringify(value)) as T);
  }

  /**
   * Reads from the back end. `key` names what is read: asked for again, the earlier read is dropped. What had no
   * reply when the page was left is asked for at the next entry.
   */
  protected load<T>(
    key: string,
    call: Call<T>,
    use: (data: T, reply: ReplyEnvelope<T>) => void,
    more?: LoadSteps<T>,
  ): void {
    this.calls.load(key, call, use, more);
  }

  /** Ends the read of that key, whose answer is no longer wanted. */
  protected drop(key: string): void {
    this.calls.drop(key);
  }

  /**
   * Changes something on the back end, to the end even if the page is left. `flag` names the page's own public
   * member that is true meanwhile; false comes back when it was true already and nothing was sent.
   */
  send<T>(flag: keyof this & string, call: Call<T>, steps?: SendSteps<T>): boolean {
    return this.calls.send(flag, call, steps);
  }

  /** Only while the page is on screen. */
  protected whenShown(action: () => void): void {
    if (this.isShown) {
      action();
    }
  }

  /** What an earlier page has left for this one. Without it, or with another one's, the flow begins anew at `address`. */
  protected needs<T>(key: Steps, address: string, isMeant = (_: T) => true): T | undefined {
    const left = this.stepperService.get<T>(key);
    const record = left && isMeant(left) ? left : undefined;
    if (!record) {
      this.startAnew(address);
    }
    return record;
  }

  /** For a page that can't be shown by itself. */
  protected startAnew(address: string): void {
    // The navigation that opens this page must end first.
    void Promise.resolve().then(() =>
      this.navController.navigateBack(`/${address.replace(/^\//, '')}`, { replaceUrl: true }),
    );
  }

  /** Pull-to-refresh: reads anew what may have changed, and what couldn't be had. */
  refresh(event: RefresherCustomEvent): void {
    void this.refreshAfter(event);
  }

  /** `load` reads what isn't read anew by itself. The sign of the pull ends with all reads, however they end. */
  protected async refreshAfter(event: RefresherCustomEvent, load?: () => void): Promise<void> {
    this.calls.outdate();
    await new Promise(resolve => setTimeout(resolve, refreshDelayMs));
    this.whenShown(() => {
      load?.();
      this.calls.resume();
    });
    await this.calls.readsEnded();
    await event.target.complete();
  }

  private release(): void {
    this.subscriptions.forEach(subscription => subscription.unsubscribe());
    this.subscriptions = [];
    this.hidePageSpinner();
  }
}
