/*
 * Shows whether a payment went through, from two sources: the reference left in the stepper, and
 * the fine read anew. It starts with the fine handed over, if that is the one in the address, and
 * replaces it when the reply comes. Until there is a reference or an ended read, the outcome
 * counts as unknown.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { FineValuesComponent } from '@app/components/fine-values/fine-values.component';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Fine } from '@app/models/fine.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { FineService } from '@app/services/fine.service';
import { SharedModule } from '@app/shared.module';
import { fineNumber } from '@app/utilities/fines';
import { goBack } from '@app/utilities/go-back';
import { sameId } from '@app/utilities/replies';

/** Whether one fine is paid. */
@Component({
  selector: 'app-fine-payment-status',
  templateUrl: './fine-payment-status.page.html',
  imports: [
    FineValuesComponent,
    ResultBoxComponent,
    ServiceEvaluationComponent,
    SharedModule,
    StepFrameComponent,
  ],
})
export class FinePaymentStatusPage extends BaseComponent {
  private readonly fineService = inject(FineService);
  private readonly navigation = inject(NavController);
  private readonly stepper = inject(StepperService);

  override customBackUrl = 'client/fines';
  /**
   * Has to stand above `fine`: `handedOver` compares with it while the fields are being set.
   */
  private readonly fineId = inject(ActivatedRoute).snapshot.paramMap.get('fineId') ?? '';
  /**
   * A parking fine can also be paid at an address without `parkra`, and then the flag from the
   * payment page tells the kind.
   */
  readonly isParkoraFine =
    inject(Router).url.includes('/parkra/') || this.stepper.get(Steps.IsParkoraFine) === 'true';
  readonly serviceCode = this.isParkoraFine ? ServiceCode.parkraFinePayment : ServiceCode.finePayment;
  // Read once: by the next entry both may belong to another payment.
  readonly transactionNumber = this.stepper.get<string>(Steps.TransactionNumber);
  fine = this.handedOver();
  /**
   * Turns true when a read has ended in any way but `dropped`, a failure included, and then stays
   * so.
   */
  private isReadAgain = false;

  /** A reference is proof enough: the fine itself may tell of its payment later. */
  get isPaid(): boolean {
    return !!this.transactionNumber || !!this.fine?.isPaid;
  }

  get isKnown(): boolean {
    return !!this.transactionNumber || this.isReadAgain;
  }

  constructor() {
    super();
    // The fields have read the flag by now. Cleared here, it can't turn the next toll fine into a
    // parking fine.
    this.stepper.set(Steps.IsParkoraFine);
  }

  override ngOnInit(): void {
    this.checkStatus();
    super.ngOnInit();
  }

  goBack(): void {
    // The `goBack` called here is the imported function, not this method. Once paid, the way leads
    // straight to the list of fines.
    void (this.isPaid ? this.navigation.navigateBack('/client/fines') : goBack(this.navigation));
  }

  private checkStatus(): void {
    this.load(
      'fine',
      () => this.fineService.getByNumber(this.fineId, this.isParkoraFine),
      fine => {
        if (fine) {
          // The description in the reply wins, and the one handed over fills in if there is none.
          // A reply without a fine leaves everything as it was.
          this.fine = { ...fine, description: fine.description || this.fine?.description };
        }
      },
      { isUnasked: true, ended: how => (this.isReadAgain ||= how !== 'dropped') },
    );
  }

  /** A fine that was opened in another tab meanwhile may have taken its place. */
  private handedOver(): Fine | undefined {
    const fine = this.stepper.get<Fine>(Steps.FineDetails);
    return fine && sameId(fineNumber(fine), this.fineId) ? fine : undefined;
  }
}
