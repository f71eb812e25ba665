import { Component } from '@angular/core';
import { BaseComponent } from '@app/pages/base.component';
import { SharedModule } from '@app/shared.module';

/** Stands where a feature has yet to come. */
@Component({
  selector: 'app-not-available',
  templateUrl: './not-available.page.html',
  imports: [SharedModule],
})
export class NotAvailablePage extends BaseComponent {
  override customBackUrl = 'client/home';
}
