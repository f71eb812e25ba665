/*
 * Asks for six toll policy texts in the order of codes, and lists the same six in a second order
 * in blocks. When the address contains 'reorder', the arrival of the monthly caps starts a delayed
 * scroll to their element, through the scrolling content that the parent hands in.
 */
import { Component, ElementRef, Input, ViewChild } from '@angular/core';
import type { IonContent } from '@ionic/angular';
import { ContentType } from '@app/enum/content.enum';
import { SharedModule } from '@app/shared.module';
import { Policies } from '../policies';

const scrollDelayMs = 500;

@Component({
  selector: 'app-tolling-policies',
  templateUrl: './tolling-policies.component.html',
  styleUrl: './tolling-policies.component.scss',
  imports: [SharedModule],
})
export class TollingPoliciesComponent extends Policies {
  /** What scrolls the page. */
  @Input({ required: true }) content!: IonContent;
  @ViewChild('caps') private readonly caps?: ElementRef<HTMLElement>;

  protected override readonly codes = [
    ContentType.TOLL_POL_PEAK,
    ContentType.TOLL_POL_EXEMP,
    ContentType.TOLL_POL_OFF_PEAK,
    ContentType.TOLL_POL_HOLIDAYS,
    ContentType.TOLL_POL_OFF_FINES,
    ContentType.TOLL_POL_DAILY_MONTH_CAPS,
  ];
  readonly monthlyCaps = ContentType.TOLL_POL_DAILY_MONTH_CAPS;
  readonly blocks = [
    ContentType.TOLL_POL_PEAK,
    ContentType.TOLL_POL_OFF_PEAK,
    ContentType.TOLL_POL_HOLIDAYS,
    ContentType.TOLL_POL_EXEMP,
    this.monthlyCaps,
    ContentType.TOLL_POL_OFF_FINES,
  ];
  readonly capTiles = [
    { vehicles: '1', picture: 'assets/images/tolling-policies/1-car.png', amount: 200 },
    { vehicles: '2', picture: 'assets/images/tolling-policies/2-cars.png', amount: 150 },
    { vehicles: '3+', picture: 'assets/images/tolling-policies/3-plus-cars.png', amount: 100 },
  ];
  /** Once: what is read anew leaves the user where they are. */
  private scrollToMonthlyCaps = this.url.includes('reorder');

  protected override onItem(code: ContentType): void {
    if (code === this.monthlyCaps && this.scrollToMonthlyCaps) {
      // The text has only just been stored and isn't rendered yet, so the position can't be
      // measured at once.
      setTimeout(() => this.whenShown(() => void this.scrollTo()), scrollDelayMs);
    }
  }

  private async scrollTo(): Promise<void> {
    const scroller = await this.content.getScrollElement();
    const caps = this.caps?.nativeElement.getBoundingClientRect();
    // Without the element nothing moves and the flag stays set.
    if (caps && this.scrollToMonthlyCaps) {
      this.scrollToMonthlyCaps = false;
      // Both tops are measured from the viewport, so their difference is the way to go: caps at
      // 900 and scroller at 100 scroll by 800, without animation as the duration is 0.
      await this.content.scrollByPoint(0, caps.top - scroller.getBoundingClientRect().top, 0);
    }
  }
}
