import { Component, inject, Input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { VehiclePlateComponent } from '@app/components/vehicle-plate/vehicle-plate.component';
import { ModalHeaderComponent } from '@app/components/modal-header/modal-header.component';
import type { Vehicle } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';

/** Asks whether the vehicles found are all. Closes with true when the user has more. */
@Component({
  selector: 'app-add-traffic-number-modal',
  templateUrl: './add-traffic-number-modal.page.html',
  styleUrl: './add-traffic-number-modal.page.scss',
  imports: [ModalHeaderComponent, SharedModule, VehiclePlateComponent],
})
export class AddTrafficNumberModalPage {
  private readonly modals = inject(ModalController);

  @Input() vehicles?: Vehicle[];
  @Input() message = '';
  @Input() title = '';

  close(hasMore = false): void {
    void this.modals.dismiss(hasMore);
  }
}
