import {
  booleanAttribute,
  Component,
  EventEmitter,
  inject,
  Input,
  Output,
  type SimpleChanges,
} from '@angular/core';
import type { Id } from '@app/models/id.model';
import type { PlateFields, Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { VehicleService } from '@app/services/vehicle.service';
import { isSamePlate } from '@app/utilities/vehicles';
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
    return super.findBound(plates) ?? (info ? plates.find(plate => isSamePlate(plate, info)) : undefined);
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
  @Output() readonly selectedPlateIdChange = new EventEmitter<Id | undefined>();
  /** The whole record, just before `plateChanged`: one found by searching may be new to the host. */
  @Output() readonly plateRecordChanged = new EventEmitter<VehiclePlate | undefined>();
  @Output() readonly plateChanged = new EventEmitter<Id | undefined>();

  override readonly showsSpinner = false;
  override readonly search: PlateSearch = text =>
    this.vehicles.getAllPlates({ searchFilters: { plateNumber: text, platePrefix: text } });

  /** In a filter panel: what was added meanwhile is chosen only by the user. */
  @Input({ transform: booleanAttribute }) keepsChoice = false;
  private hasPicked = false;

  override ngOnChanges(changes: SimpleChanges): void {
    super.ngOnChanges(changes);
    if (changes['preloadedState']?.currentValue === 'loading') {
      this.hasPicked = false;
    }
    const before: VehiclePlate[] | undefined = changes['preloaded']?.previousValue;
    if (before?.length && !this.hasPicked && !this.keepsChoice) {
      // Whoever comes back from adding a vehicle wants that one, unless another was picked before the list came.
      const isNew = ({ id }: VehiclePlate): boolean => !before.some(old => String(old.id) === String(id));
      this.choice = this.preloaded?.find(isNew) ?? this.choice;
      // The host is being redrawn and can't take news until that is over.
      void Promise.resolve().then(() => this.tell(this.choice));
    }
  }

  protected override announce(plate: VehiclePlate): void {
    this.hasPicked = true;
    this.tell(plate);
    this.form.report(plate.id);
  }

  private tell(plate?: VehiclePlate): void {
    this.selectedPlateIdChange.emit(plate?.id);
    this.plateRecordChanged.emit(plate);
    this.plateChanged.emit(plate?.id);
  }
}
