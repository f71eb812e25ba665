/*
 * Keeps the ticks and opens the further pages for a list of fines, whichever service the subclass
 * reads them from. Ticks are kept by number, and the fines to pay are looked up in the current
 * list when asked for, so a fresh read can't leave an outdated fine in the selection. What the
 * next page needs goes into the stepper before the navigation starts.
 */
import { Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { FineCardItemComponent } from '@app/components/fines-popup/fine-card-item/fine-card-item.component';
import { Steps } from '@app/enum/steps.enum';
import type { Fine, FineFilter } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import { ListPage } from '@app/pages/list-page';
import { OverlayService, type SheetAction } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { SharedModule } from '@app/shared.module';
import { fineDescription, fineName, fineNumber, isPayable } from '@app/utilities/fines';

/** What the template of both lists is made of. */
export const fineListParts = [FineCardItemComponent, SharedModule];

/** The fines of one service. Each can be opened or paid, and several can be ticked to be paid together. */
@Directive()
export abstract class FineList extends ListPage<Fine, FineFilter> {
  protected readonly fineService = inject(FineService);
  private readonly overlays = inject(OverlayService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override autoLoad = true;
  readonly isPayable = isPayable;
  readonly fineNumber = fineNumber;
  private ticked: (Id | undefined)[] = [];

  /** What comes before "fine" and "multi-fines-payment" in the addresses of this service. */
  protected abstract readonly root: string[];
  protected abstract readonly selectionKey: Steps;

  /** In the order of ticking, as far as they are listed and can still be paid. */
  get selectedFinesToPay(): Fine[] {
    // With the ticks 3, 1, 2 and a list where 1 is paid and 2 is gone, this gives only fine 3. The
    // ticks themselves stay, so a fine counts again if a later read brings it back unpaid.
    return this.ticked.flatMap(
      number => this.entities?.find(fine => fineNumber(fine) === number && isPayable(fine)) ?? [],
    );
  }

  name(fine: Fine): string {
    return fineName(fine, this.translateService);
  }

  describe(fine: Fine): string {
    return fineDescription(fine, this.currentLanguage) ?? '';
  }

  onDataCheckBoxChange(fine: Fine, isTicked: boolean): void {
    const number = fineNumber(fine);
    // Taken out first in both cases, so a second tick of the same fine moves it to the end and
    // doesn't enter it twice.
    const others = this.ticked.filter(ticked => ticked !== number);
    this.ticked = isTicked ? [...others, number] : others;
  }

  /** All pages that stand there, so that no tick gets lost. */
  override refresh(event: RefresherCustomEvent): void {
    // With nothing listed there are no pages to read again, so the list goes through `onLoad`.
    void this.refreshAfter(event, () => (this.entities?.length ? this.readAnew() : this.onLoad()));
  }

  override search(): void {
    // Cleared before the search starts. Otherwise a tick from the earlier results would count
    // again as soon as its fine is listed.
    this.ticked = [];
    super.search();
  }

  override reset(): void {
    this.ticked = [];
    super.reset();
  }

  protected override idOf(fine: Fine): Id | undefined {
    return fineNumber(fine);
  }

  PaySelectedFines(): void {
    this.stepper.set(this.selectionKey, this.selectedFinesToPay);
    this.open(...this.root, 'multi-fines-payment');
  }

  async selectAction(fine: Fine): Promise<void> {
    const actions: SheetAction<'details' | 'pay'>[] = [
      { action: 'details', text: 'fines.details', icon: 'newspaper-outline' },
    ];
    if (isPayable(fine)) {
      actions.push({ action: 'pay', text: 'general.pay', icon: 'card-outline' });
    }
    const action = await this.overlays.openActions(this.describe(fine), actions);
    // Any answer but these two leaves the page as it is.
    if (action === 'details') {
      this.viewItem(fine);
    } else if (action === 'pay') {
      this.goToPayment(fine);
    }
  }

  viewItem(fine: Fine): void {
    this.stepper.set(Steps.FineDescription, this.describe(fine));
    this.open(...this.root, 'fine', fineNumber(fine));
  }

  private goToPayment(fine: Fine): void {
    this.stepper.set(Steps.FineDetails, fine);
    // Goes without `root`, so a parking fine too gets `fine/7/payment`. The payment page tells the
    // kind from the fine itself.
    this.open('fine', fineNumber(fine), 'payment');
  }

  private open(...path: unknown[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }
}
