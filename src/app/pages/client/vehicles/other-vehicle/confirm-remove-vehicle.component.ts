import { Component, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { ModalHeaderComponent } from '@app/components/modal-header/modal-header.component';
import type { RemovalChoice } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';

/** Asks which of the two links to somebody else's vehicle shall go. Closes with the choice, or with nothing. */
@Component({
  selector: 'app-confirm-remove-vehicle',
  templateUrl: './confirm-remove-vehicle.component.html',
  imports: [ModalHeaderComponent, SharedModule],
})
export class ConfirmRemoveVehicleComponent {
  private readonly modals = inject(ModalController);
  readonly choice: RemovalChoice = { isRemoveDelegatedOwners: false, isRemovePublicDelegatedOwners: false };

  get hasChosen(): boolean {
    return this.choice.isRemoveDelegatedOwners || this.choice.isRemovePublicDelegatedOwners;
  }

  close(choice?: RemovalChoice): void {
    void this.modals.dismiss(choice);
  }
}
