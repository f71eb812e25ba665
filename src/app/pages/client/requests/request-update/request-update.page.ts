import { Component } from '@angular/core';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';
import { ExemptionUpdateComponent } from './exemption-update/exemption-update.component';

/** Answers a request that the operator has sent back. */
@Component({
  selector: 'app-request-update',
  templateUrl: './request-update.page.html',
  imports: [ExemptionUpdateComponent, SharedModule],
})
export class RequestUpdatePage extends BaseComponent {}
