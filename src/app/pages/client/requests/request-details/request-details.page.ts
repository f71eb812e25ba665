import { Component } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { TvrRequest } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { ExemptionRequestDetailsComponent } from './exemption-request-details/exemption-request-details.component';

/** One exemption or grievance, as the list has left it. */
@Component({
  selector: 'app-request-details',
  templateUrl: './request-details.page.html',
  imports: [ExemptionRequestDetailsComponent, SharedModule],
})
export class RequestDetailsPage extends BaseComponent {
  entity?: TvrRequest;

  /** At each entry: once the request has changed, its old state is gone. */
  override ionViewWillEnter(): void {
    this.entity = this.needs<TvrRequest>(Steps.RequestData, 'client/requests');
    super.ionViewWillEnter();
  }
}
