import { booleanAttribute, Component, EventEmitter, Input, Output } from '@angular/core';
import { MakeLogoComponent } from '@app/components/make-logo/make-logo.component';
import type { Vehicle } from '@app/models/vehicle.model';
import { SharedModule } from '@app/shared.module';
import { vehicleName } from '@app/utilities/vehicles';

/** What every vehicle's card is made of: name, plate and facts. The card puts its own boxes inside. */
@Component({
  selector: 'app-vehicle-frame',
  templateUrl: './vehicle-frame.component.html',
  styleUrl: './vehicle-frame.component.scss',
  imports: [MakeLogoComponent, SharedModule],
})
export class VehicleFrameComponent {
  @Input({ required: true }) vehicle!: Vehicle;
  /** A badge with the vehicle's place for the monthly caps. */
  @Input() order?: number | string;
  /** A translation key: in which way the vehicle belongs to the customer. */
  @Input() ownership?: string;
  @Input({ transform: booleanAttribute }) hasActions = false;
  /** A tap on plate and facts emits `opened`. */
  @Input({ transform: booleanAttribute }) isLink = false;
  @Input({ transform: booleanAttribute }) showsFacts = true;
  /** The facts as a list at the foot. */
  @Input({ transform: booleanAttribute }) isDetails = false;
  @Output() readonly opened = new EventEmitter<void>();
  @Output() readonly actionsAsked = new EventEmitter<void>();

  get name(): string {
    return vehicleName(this.vehicle);
  }

  get facts(): { label: string; value?: string }[] {
    const { make, plateSourceName, plateKind } = this.vehicle;
    return [
      { label: 'home.vehicleBrand', value: make },
      { label: 'home.vehiclePlateSource', value: plateSourceName },
      { label: 'home.vehicleCategory', value: plateKind },
    ];
  }
}
