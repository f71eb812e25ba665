import { Component, Input } from '@angular/core';
import type { Owner } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';

/** Whose vehicle it is. */
@Component({
  selector: 'app-owner-details',
  templateUrl: './owner-details.component.html',
  imports: [SharedModule],
})
export class OwnerDetailsComponent {
  @Input() owner?: Owner | null;
}
