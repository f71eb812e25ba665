import { Directive, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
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
  private ticked: Fine[] = [];

  /** What comes before "fine" and "multi-fines-payment" in the addresses of this service. */
  protected abstract readonly root: string[];
  protected abstract readonly selectionKey: Steps;

  /** In the order of ticking, as far as they can still be paid. Since a pull the list may not reach down to all. */
  get selectedFinesToPay(): Fine[] {
    const { entities = [], numberOfRecords = 0 } = this;
    return this.ticked
      .map(ticked => entities.find(fine => fineNumber(fine) === fineNumber(ticked)) ?? ticked)
      .filter(fine => isPayable(fine) && (entities.includes(fine) || entities.length < numberOfRecords));
  }

  name(fine: Fine): string {
    return fineName(fine, this.translateService);
  }

  describe(fine: Fine): string {
    return fineDescription(fine, this.currentLanguage) ?? '';
  }

  onDataCheckBoxChange(fine: Fine, isTicked: boolean): void {
    const others = this.ticked.filter(ticked => fineNumber(ticked) !== fineNumber(fine));
    this.ticked = isTicked ? [...others, fine] : others;
  }

  override search(): void {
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
    this.open('fine', fineNumber(fine), 'payment');
  }

  private open(...path: unknown[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }
}
