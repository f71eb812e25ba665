import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { LoadingController } from '@ionic/angular/loading-controller';
import { merge, take, timer } from 'rxjs';
import { environment } from '@environments/environment';
import { SystemBrowser } from '@app/device/in-app-browser';
import { DevicePlatform } from '@app/device/platform';

const deafMs = 1500;
const beforeStoreMs = 350;
const longestIndicatorMs = 3000;

/** Invites to the operator's newer app and opens its page in the app store. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'wayl-promo-card',
  templateUrl: './promo-card.component.html',
  styleUrl: './promo-card.component.scss',
  host: { '[style.--accent]': 'accent' },
})
export class WaylPromoCardComponent {
  private readonly platform = inject(DevicePlatform);
  private readonly browser = inject(SystemBrowser);
  private readonly loadings = inject(LoadingController);

  @Input() headline = 'Switch to the new experience';
  @Input() subtitle = 'Simpler. Smarter. WAYL.';
  @Input() badge = 'New';
  @Input() showBadge = true;
  @Input() accent = '#2fd0ab';
  @Input() storeUrl = environment.newAppStoreUrl;
  @Input() androidPackageId = environment.newAppAndroidPackageId;
  @Input() openStoreOnClick = true;
  @Output() readonly promoClick = new EventEmitter<void>();

  /** A second tap within a moment is ignored. */
  isOpening = false;

  tap(): void {
    if (this.isOpening) {
      return;
    }
    this.isOpening = true;
    setTimeout(() => (this.isOpening = false), deafMs);
    this.promoClick.emit();
    if (this.openStoreOnClick) {
      this.showIndicator().catch(error => console.warn(error));
      // The indicator shows before the store comes to the front.
      setTimeout(() => this.openStore(), beforeStoreMs);
    }
  }

  /** Until the store has the screen, or the user is back from it. */
  private async showIndicator(): Promise<void> {
    const { paused, resumed } = this.platform;
    const isOver = new Promise(resolve =>
      merge(paused, resumed, timer(longestIndicatorMs)).pipe(take(1)).subscribe(resolve),
    );
    const indicator = await this.loadings.create({
      spinner: 'crescent',
      translucent: true,
      showBackdrop: false,
      cssClass: 'wayl-promo-loading',
    });
    await indicator.present();
    await isOver;
    await indicator.dismiss();
  }

  private openStore(): void {
    const address =
      this.platform.kind === 'android' ? `market://details?id=${this.androidPackageId}` : this.storeUrl;
    this.browser.open(address).catch(error => console.warn(error));
  }
}
