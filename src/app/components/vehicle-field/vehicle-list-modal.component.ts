import { Component, inject, Input } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { ModalHeaderComponent } from '@app/components/modal-header/modal-header.component';
import type { Id } from '@app/models/id.model';
import type { PlateFields, VehiclePlate } from '@app/models/vehicle.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import type { ListState } from '@app/services/calls/outcome';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { westernDigits } from '@app/utilities/western-digits';

/** A vehicle or a plate: each names its kind in its own way. */
export interface ListedPlate extends PlateFields {
  id: Id;
  plateKind?: string;
  plateKindName?: string;
}
/** May change while it is on screen. */
export interface PlateList {
  readonly entities?: ListedPlate[];
  readonly state: ListState;
}
export type PlateSearch = (text: string) => Reply<VehiclePlate[]>;

/** The list of a vehicle field. Closes with a plate, or with nothing when the choice stays as it was. */
@Component({
  selector: 'app-vehicle-list-modal',
  templateUrl: './vehicle-list-modal.component.html',
  styleUrl: './vehicle-list-modal.component.scss',
  imports: [IonSearchbar, ModalHeaderComponent, SharedModule],
})
export class VehicleListModal {
  private readonly modals = inject(ModalController);
  private readonly calls = new BackEndCalls(this);

  @Input({ required: true }) list!: PlateList;
  @Input() selectedPlate?: ListedPlate;
  /** A translation key. */
  @Input() title = '';
  @Input() search?: PlateSearch;
  @Input() isSame: (one: ListedPlate, other: ListedPlate) => boolean = Object.is;
  vehiclePlateSpinner = false;
  /** What a search has found takes the place of the host's list. */
  found?: PlateList;

  isSelected(plate: ListedPlate): boolean {
    return !!this.selectedPlate && this.isSame(plate, this.selectedPlate);
  }

  searchByPlatePrefix(text?: string | null): void {
    const call = this.search?.(westernDigits(text ?? ''));
    if (call) {
      this.calls.load('plates', call, plates => (this.found = { entities: plates, state: 'loaded' }), {
        ended: () => (this.vehiclePlateSpinner = false),
      });
      this.vehiclePlateSpinner = true;
    }
  }

  close(plate?: ListedPlate): void {
    void this.modals.dismiss(plate);
  }
}
