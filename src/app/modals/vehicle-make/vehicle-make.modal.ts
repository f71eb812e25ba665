import { Component, inject, Input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import { ModalHeaderComponent } from '@app/components/modal-header/modal-header.component';
import type { Lookup } from '@app/models/lookup.model';
import { SharedModule } from '@app/shared.module';

/** Chooses the make for a filter. Closes with the make, or with nothing when the choice stays as it was. */
@Component({
  selector: 'app-vehicle-make',
  templateUrl: './vehicle-make.modal.html',
  styleUrl: './vehicle-make.modal.scss',
  imports: [MakeLogoComponent, ModalHeaderComponent, SharedModule],
})
export class VehicleMakeModal {
  private readonly modals = inject(ModalController);

  @Input() vehicleMakes?: Lookup[] | null;
  @Input() selectedVehicleMake?: Lookup;
  /** Translated already. */
  @Input() title = '';

  setSelectedVehicleMake(make?: Lookup): void {
    void this.modals.dismiss(make);
  }

  closeModal(): void {
    this.setSelectedVehicleMake(this.selectedVehicleMake);
  }
}
