import { Component } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import type { TvrRequest } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { ExemptionUpdateComponent } from './exemption-update/exemption-update.component';

/** Answers a request that the operator has sent back. */
@Component({
  selector: 'app-request-update',
  templateUrl: './request-update.page.html',
  imports: [ExemptionUpdateComponent, SharedModule],
})
export class RequestUpdatePage extends BaseComponent {
  request?: TvrRequest;

  /** At each entry: once the request has been answered, its old state is gone. */
  override ionViewWillEnter(): void {
    this.request = this.needs<TvrRequest>(Steps.UpdateRequestData, 'client/requests');
    super.ionViewWillEnter();
  }
}
