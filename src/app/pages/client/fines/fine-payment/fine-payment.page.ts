/*
 * Takes the fine from the stepper, works out what is due and starts the payment, by card or at the
 * wallet checkout. The kind of the fine runs through all of it: it picks the price check and the
 * amount shown, decides whether wallets are read, and sets the flag that the result page looks
 * for. `price` gives the base class the amount shown and a way to read it anew.
 */
import { Component, inject } from '@angular/core';
import { tap } from 'rxjs';
import { PaymentChoiceComponent } from '@app/components/payment-choice/payment-choice.component';
import { WalletsToPay } from '@app/components/payment-choice/wallets-to-pay';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import { PayingPage } from '@app/pages/paying-page';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { ParkoraService } from '@app/services/parkora.service';
import { PaymentService } from '@app/services/payment.service';
import { PurchasesService } from '@app/services/purchases.service';
import { SharedModule } from '@app/shared.module';
import { amountDue } from '@app/utilities/amounts';
import { fineDescription, fineName, fineNumber, isParkingFine } from '@app/utilities/fines';
import { sameId } from '@app/utilities/replies';

/** Pays one fine: by card here, a toll fine also from a wallet at the checkout. */
@Component({
  selector: 'app-fine-payment',
  templateUrl: './fine-payment.page.html',
  imports: [PaymentChoiceComponent, SharedModule],
})
export class FinePaymentPage extends PayingPage {
  private readonly paymentService = inject(PaymentService);
  private readonly parkoraService = inject(ParkoraService);
  private readonly purchases = inject(PurchasesService);

  /**
   * A fine left over from another address must not be paid here, so its number is compared with
   * `fineId`.
   */
  readonly fine = this.needs<Fine>(Steps.FineDetails, 'client/fines', fine =>
    sameId(fineNumber(fine), this.route.snapshot.paramMap.get('fineId')),
  );
  readonly isParkoraFinePayment = !!this.fine && isParkingFine(this.fine);
  readonly wallets = new WalletsToPay();

  protected override readonly price = {
    shown: () => this.amount,
    read: () => {
      const shown = this.fine ? [this.fine] : [];
      const numbers = shown.flatMap(fine => fineNumber(fine) ?? []);
      return this.purchases.finesNow(numbers, this.isParkoraFinePayment, shown).pipe(
        tap(() => {
          // Runs once the fresh prices are there. A fine that says by now that it is paid is
          // listed by name, and `amount` is 0 for it.
          const paid = shown.filter(({ isPaid }) => isPaid);
          this.paidMeanwhile = paid.map(fine => fineName(fine, this.translateService));
        }),
      );
    },
  };

  get amount(): number {
    return this.fine && !this.fine.isPaid ? amountDue(this.fine) : 0;
  }

  /** A parking fine may bring "150.50": it reads like the amount above it. */
  get finalAmount(): number | string | undefined {
    // With 0 due, as for a fine already paid, this gives 0 and not the payable text. A toll fine
    // gets the plain number.
    return this.amount && this.isParkoraFinePayment ? this.fine?.pvtAmountPayable : this.amount;
  }

  get description(): string | undefined {
    return this.fine && fineDescription(this.fine, this.currentLanguage);
  }

  override ionViewWillEnter(): void {
    if (this.fine && !this.isParkoraFinePayment) {
      this.wallets.read();
    }
    super.ionViewWillEnter();
  }

  openWalletCheckout(): void {
    this.stepper.set(Steps.PayFine, this.fine);
    // The wallet checkout has the result page below it, and that page reads the flag, so it is set
    // before leaving.
    this.tellKind();
    void this.router.navigate(['general-payment', 'fine'], { relativeTo: this.route });
  }

  payByCreditCard(): void {
    // A fine with a `pvtNum` goes to the parking service even if it has an `id` too. With neither,
    // or without a fine, no payment starts.
    const { id, pvtNum } = this.fine ?? {};
    if (pvtNum) {
      const request = { pvtNumbers: [pvtNum], redirectSubURL: this.returnAddress };
      this.payByCard(
        this.purchases.parkingFines(request),
        this.parkoraService.checkoutParkraFines(request, ['paymentId']),
      );
    } else if (id) {
      const request = { fineIds: [id] };
      this.payByCard(this.purchases.of(request), this.paymentService.payByCredit(request, ['paymentId']));
    }
  }

  protected override keep({ how, reference }: PaymentOutcome): void {
    // Overwrites the reference of an earlier payment, so that the result page can't take that one
    // for its own. Other outcomes write nothing here.
    if (how === 'paid' || how === 'failed') {
      this.stepper.set(Steps.TransactionNumber, reference);
    }
  }

  protected override openResult(outcome: PaymentOutcome): void {
    this.tellKind();
    super.openResult(outcome);
  }

  /** The list of parking fines opens this page at an address that doesn't tell. */
  private tellKind(): void {
    // Written for toll fines too, so that a `true` from an earlier parking fine doesn't stay.
    this.stepper.set(Steps.IsParkoraFine, this.isParkoraFinePayment ? 'true' : undefined);
  }
}
