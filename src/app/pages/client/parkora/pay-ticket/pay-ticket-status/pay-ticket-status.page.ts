/*
 * Shows the ticket that was just bought and leads back to the place from which parking was paid
 * for. The payment page puts the ticket into the stepper before it navigates here, and this page
 * asks for it while it is made. The way back is worked out at the same moment from the page's own
 * address.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ResultBoxComponent } from '@app/components/result-box/result-box.component';
import { ServiceEvaluationComponent } from '@app/components/service-evaluation/service-evaluation.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ServiceCode } from '@app/enum/service-code.enum';
import { Steps } from '@app/enum/steps.enum';
import type { PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { returnAddress } from '@app/utilities/return-address';

/** The receipt of a parking ticket. */
@Component({
  selector: 'app-pay-ticket-status',
  templateUrl: './pay-ticket-status.page.html',
  styleUrl: './pay-ticket-status.page.scss',
  imports: [ResultBoxComponent, ServiceEvaluationComponent, SharedModule, StepFrameComponent],
})
export class PayTicketStatusPage extends BaseComponent {
  private readonly navigation = inject(NavController);

  readonly serviceCode = ServiceCode.payTicketPayment;
  /**
   * Must stand above ticketHistory, which is initialised with this address; fields are set in the
   * order of their declaration.
   */
  override readonly customBackUrl = returnAddress(inject(Router).url, ['home', 'vehicles', 'tickets']);
  readonly ticketHistory = this.needs<PurchaseTicketHistory>(Steps.PurchaseTicketHistory, this.customBackUrl);

  goBack(): void {
    // The slash makes the address absolute.
    void this.navigation.navigateBack(`/${this.customBackUrl}`);
  }
}
