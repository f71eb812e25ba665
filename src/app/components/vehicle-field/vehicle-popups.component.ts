import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import type { Id } from '@app/models/id.model';
import type { PlateFields, Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { VehicleService } from '@app/services/vehicle.service';
import { isSamePlate, plateIn } from '@app/utilities/vehicles';
import { VehicleField, vehicleFieldParts } from './vehicle-field';
import type { PlateSearch } from './vehicle-list-modal.component';

/** Chooses one of the customer's own vehicles. */
@Component({
  selector: 'app-vehicle-plate-popup',
  templateUrl: './vehicle-field.html',
  styleUrl: './vehicle-field.scss',
  imports: vehicleFieldParts,
})
export class VehiclePlatePopupComponent extends VehicleField<Vehicle> {
  @Input('vehiclesPreloaded') override preloaded?: Vehicle[] | null;
  @Output() readonly selectedVehicleIdChange = new EventEmitter<Id>();
  @Output() readonly vehicleChanged = new EventEmitter<Id>();

  override readonly placeholder = 'fines.plateNumber';
  override readonly closesOutside = true;

  protected override announce({ id }: Vehicle): void {
    this.selectedVehicleId = id;
    this.selectedVehicleIdChange.emit(id);
    this.vehicleChanged.emit(id);
    this.form.report(id);
  }
}

/** Chooses any plate that the customer may park with: own vehicles and those of other people. */
@Component({
  selector: 'app-external-vehicles-popup',
  templateUrl: './vehicle-field.html',
  styleUrl: './vehicle-field.scss',
  imports: vehicleFieldParts,
})
export class ExternalVehiclesPopupComponent extends VehicleField<VehiclePlate> {
  private readonly vehicles = inject(VehicleService);

  @Input('platesPreloaded') override preloaded?: VehiclePlate[] | null;
  /** Names the plate when no id does. */
  @Input() selectedVehicleInfo?: Partial<PlateFields> | null;
  @Output() readonly selectedPlateIdChange = new EventEmitter<Id>();
  @Output() readonly plateChanged = new EventEmitter<VehiclePlate>();

  override readonly search: PlateSearch = text =>
    this.vehicles.getAllPlatesWithNotOwned({
      searchFilters: { plateNumber: text, platePrefix: text, isExactSearchEnabled: false },
    });

  protected override isSame = isSamePlate;

  protected override get isBound(): boolean {
    return super.isBound || !!this.selectedVehicleInfo;
  }

  protected override findBound(plates: VehiclePlate[]): VehiclePlate | undefined {
    const { selectedVehicleInfo: info } = this;
    return super.findBound(plates) ?? (info ? plateIn(plates, info) : undefined);
  }

  protected override announce(plate: VehiclePlate): void {
    this.selectedPlateIdChange.emit(plate.id);
    this.plateChanged.emit(plate);
    this.form.report(plate);
  }
}

/** Chooses a plate for parking permits and fines. */
@Component({
  selector: 'app-parkora-plate-popup',
  templateUrl: './vehicle-field.html',
  styleUrl: './vehicle-field.scss',
  imports: vehicleFieldParts,
})
export class ParkoraPlatePopupComponent extends VehicleField<VehiclePlate> {
  private readonly vehicles = inject(VehicleService);

  @Input('platesPreloaded') override preloaded?: VehiclePlate[] | null;
  @Output() readonly selectedPlateIdChange = new EventEmitter<Id>();
  /** The whole record, just before `plateChanged`: one found by searching may be new to the host. */
  @Output() readonly plateRecordChanged = new EventEmitter<VehiclePlate>();
  @Output() readonly plateChanged = new EventEmitter<Id>();

  override readonly showsSpinner = false;
  override readonly search: PlateSearch = text =>
    this.vehicles.getAllPlates({ searchFilters: { plateNumber: text, platePrefix: text } });

  protected override announce(plate: VehiclePlate): void {
    this.selectedPlateIdChange.emit(plate.id);
    this.plateRecordChanged.emit(plate);
    this.plateChanged.emit(plate.id);
    this.form.report(plate.id);
  }
}
