import {
  booleanAttribute,
  Directive,
  EventEmitter,
  inject,
  Input,
  type AfterContentInit,
  type OnChanges,
  Output,
  type SimpleChanges,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { TranslatePipe } from '@ngx-translate/core';
import { PickerControl } from '@app/components/picker-control';
import { RequiredMarkComponent } from '@app/components/required-mark/required-mark.component';
import { VehiclePlateComponent } from '@app/components/vehicle-plate/vehicle-plate.component';
import { SpinnerDirective } from '@app/directives/spinner.directive';
import type { Id } from '@app/models/id.model';
import type { ListState } from '@app/services/calls/outcome';
import { OverlayService } from '@app/services/core/overlay.service';
import { sameId } from '@app/utilities/replies';
import {
  type ListedPlate,
  type PlateList,
  type PlateSearch,
  VehicleListModal,
} from './vehicle-list-modal.component';

/** What the field's template is made of. */
export const vehicleFieldParts = [
  IonIcon,
  IonItem,
  IonLabel,
  RequiredMarkComponent,
  SpinnerDirective,
  TranslatePipe,
  VehiclePlateComponent,
];

/**
 * A field that shows one plate of a list and opens the list to choose another. Its host loads the list and shares it:
 * a plate that the customer has found by searching joins the host's own list before the host hears of the choice, and
 * each later one that comes without it.
 * `<app-vehicle-plate-popup [vehiclesPreloaded]="vehicles" [state]="vehiclesState" (again)="loadVehicles()" />`
 */
@Directive()
export abstract class VehicleField<T extends ListedPlate> implements AfterContentInit, OnChanges, PlateList {
  private readonly overlays = inject(OverlayService);
  protected readonly form = new PickerControl(() => this.required);

  @Input() selectedVehicleId?: Id | null;
  @Input({ transform: booleanAttribute }) disabled = false;
  /** Whether a form that holds the field needs a choice. */
  @Input({ transform: booleanAttribute }) required = true;
  /** Shows the mark of a required field; the rule is the form's. */
  @Input({ transform: booleanAttribute }) isRequired = false;
  /** The host's list, or nothing until it has arrived. An empty one doesn't take the place of another. */
  abstract preloaded?: T[] | null;
  /** How far the host's list is; needed to tell that it can't be had. */
  @Input('state') preloadedState?: ListState;
  /** The list is opened after it couldn't be had. */
  @Output() readonly again = new EventEmitter<void>();

  readonly placeholder: string = 'otherVehicles.plateNumber';
  readonly closesOutside: boolean = false;
  readonly showsSpinner: boolean = true;
  readonly search?: PlateSearch;
  choice?: T;
  vehiclePlateSpinner = false;
  private ownPlates?: T[];

  get entities(): T[] | undefined {
    return this.ownPlates ?? this.preloaded ?? undefined;
  }

  get state(): ListState {
    return this.preloadedState ?? (this.preloaded ? 'loaded' : 'loading');
  }

  get kindName(): string | undefined {
    const choice: ListedPlate | undefined = this.choice;
    return choice?.plateKindName ?? choice?.plateKind;
  }

  ngOnChanges({ preloaded, selectedVehicleId, selectedVehicleInfo, required }: SimpleChanges): void {
    const isNewList = !!preloaded && !!this.preloaded?.length;
    if (isNewList) {
      this.ownPlates = this.preloaded ?? [];
      // The list may hold it in other words.
      const isListed = this.isBound && !!this.findBound(this.ownPlates);
      if (this.search && this.choice && !isListed) {
        this.join(this.choice);
      }
    }
    if (this.ownPlates && (selectedVehicleId || selectedVehicleInfo || (isNewList && this.isBound))) {
      this.choice = this.findBound(this.ownPlates);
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
    if (this.state === 'failed') {
      this.again.emit();
    }
    const plate = await this.overlays.openModal<T>({
      component: VehicleListModal,
      componentProps: {
        list: this,
        selectedPlate: this.choice,
        title: this.placeholder,
        search: this.search,
        isSame: this.isSame,
      },
      cssClass: 'vehicle-plate-component-popup',
      backdropDismiss: this.closesOutside,
    });
    this.vehiclePlateSpinner = false;
    if (plate) {
      this.choose(plate);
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
    this.join(plate);
    this.announce(plate);
  }

  private join(plate: T): void {
    this.ownPlates ??= this.preloaded ?? [];
    if (!this.ownPlates.some(listed => this.isSame(listed, plate))) {
      this.ownPlates.push(plate);
    }
  }
}
