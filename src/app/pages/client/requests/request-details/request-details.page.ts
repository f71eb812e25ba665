import { Component } from '@angular/core';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { ExemptionRequestDetailsComponent } from './exemption-request-details/exemption-request-details.component';

/** One exemption or grievance. */
@Component({
  selector: 'app-request-details',
  templateUrl: './request-details.page.html',
  imports: [ExemptionRequestDetailsComponent, SharedModule],
})
export class RequestDetailsPage extends BaseComponent {}
