import {
  booleanAttribute,
  Directive,
  inject,
  Input,
  type AfterContentInit,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerControl } from '@app/components/picker-control';
import { VehiclePlateComponent } from '@app/components/vehicle-plate/vehicle-plate.component';
import { SpinnerDirective } from '@app/directives/spinner.directive';
import type { Id } from '@app/models/id.model';
import { sameId } from '@app/utilities/replies';
import { type ListedPlate, type PlateSearch, VehicleListModal } from './vehicle-list-modal.component';

/** What the field's template is made of. */
export const vehicleFieldParts = [
  IonIcon,
  IonItem,
  IonLabel,
  SpinnerDirective,
  TranslatePipe,
  VehiclePlateComponent,
];

/**
 * A field that shows one plate of a list and opens the list to choose another. Its host loads the list and shares it:
 * a plate that the customer has found by searching joins the host's own list before the host hears of the choice.
 */
@Directive()
export abstract class VehicleField<T extends ListedPlate> implements AfterContentInit, OnChanges {
  private readonly modals = inject(ModalController);
  protected readonly form = new PickerControl(() => this.required);

  @Input() selectedVehicleId?: Id | null;
  @Input({ transform: booleanAttribute }) disabled = false;
  /** Whether a form that holds the field needs a choice. */
  @Input({ transform: booleanAttribute }) required = true;
  /** The host's list; an empty one is not taken. */
  abstract preloaded?: T[] | null;

  readonly placeholder: string = 'otherVehicles.plateNumber';
  readonly closesOutside: boolean = false;
  readonly showsSpinner: boolean = true;
  readonly search?: PlateSearch;
  choice?: T;
  vehiclePlateSpinner = false;
  protected plates?: T[];

  get kindName(): string | undefined {
    const choice: ListedPlate | undefined = this.choice;
    return choice?.plateKindName ?? choice?.plateKind;
  }

  ngOnChanges({ preloaded, selectedVehicleId, selectedVehicleInfo, required }: SimpleChanges): void {
    const isNewList = !!preloaded && !!this.preloaded?.length;
    if (isNewList) {
      this.plates = this.preloaded ?? [];
    }
    if (this.plates && (selectedVehicleId || selectedVehicleInfo || (isNewList && this.isBound))) {
      this.choice = this.findBound(this.plates);
    }
    if (required) {
      this.form.validate();
    }
  }

  ngAfterContentInit(): void {
    this.form.setValidator();
  }

  async openModal(): Promise<void> {
    if (this.disabled || this.vehiclePlateSpinner) {
      return;
    }
    this.vehiclePlateSpinner = true;
    const modal = await this.modals.create({
      component: VehicleListModal,
      componentProps: {
        plates: this.plates ?? this.preloaded,
        selectedPlate: this.choice,
        title: this.placeholder,
        search: this.search,
        isSame: this.isSame,
      },
      cssClass: 'vehicle-plate-component-popup',
      backdropDismiss: this.closesOutside,
    });
    await modal.present();
    const { data } = await modal.onDidDismiss<T>();
    this.vehiclePlateSpinner = false;
    if (data) {
      this.choose(data);
    }
  }

  /** Tells the host, then the form. */
  protected abstract announce(choice: T): void;

  protected isSame(one: T, other: T): boolean {
    return sameId(one.id, other.id);
  }

  protected get isBound(): boolean {
    return this.selectedVehicleId != null;
  }

  protected findBound(plates: T[]): T | undefined {
    return plates.find(({ id }) => sameId(id, this.selectedVehicleId));
  }

  private choose(plate: T): void {
    this.choice = plate;
    this.plates ??= this.preloaded ?? [];
    if (!this.plates.some(listed => this.isSame(listed, plate))) {
      this.plates.push(plate);
    }
    this.announce(plate);
  }
}
