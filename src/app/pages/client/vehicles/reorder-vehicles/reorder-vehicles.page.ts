import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { Steps } from '@app/enum/steps.enum';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import {
  newOrder,
  type Place,
  presentOrder,
  type SelectedOrder,
  type Slots,
  withPick,
} from './vehicle-order';

/** Which vehicles count first and second for the monthly caps. */
@Component({
  selector: 'app-reorder-vehicles',
  templateUrl: './reorder-vehicles.page.html',
  styleUrl: './reorder-vehicles.page.scss',
  imports: [SharedModule],
})
export class ReorderVehiclesPage extends BaseComponent {
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = this.getCustomBackUrl();
  readonly places: { place: Place; title: string; note: string }[] = [
    { place: 1, title: 'vehiclesReorder.selectFirstVehicle', note: 'vehiclesReorder.firstVehicleNote' },
    { place: 2, title: 'vehiclesReorder.selectSecondVehicle', note: 'vehiclesReorder.seconedVehicleNote' },
  ];
  slots: Slots = {};
  state: ListState = 'none';
  isSaving = false;

  constructor() {
    super();
    // Whoever left by a tab or the menu has given up the choice.
    this.cleanup();
  }

  get canSave(): boolean {
    return !!this.slots[1] && !!this.slots[2] && !this.isSaving;
  }

  override ionViewWillEnter(): void {
    this.checkCanReorder();
    super.ionViewWillEnter();
  }

  override customBackAction(): void {
    this.goBack();
  }

  /** Shows what has been picked, or the present order as long as nothing has. */
  checkCanReorder(): void {
    if (this.choice) {
      this.slots = withPick(this.slots, this.choice);
    } else {
      this.getVehicles();
    }
  }

  override refresh(event: RefresherCustomEvent): void {
    void this.refreshAfter(event, () => this.checkCanReorder());
  }

  changeVehicle(order: Place): void {
    this.choice = { order, vehicle: this.slots[order] };
    this.open('select');
  }

  removeVehicle(order: Place): void {
    this.slots = { ...this.slots, [order]: undefined };
    this.choice = { order };
  }

  save(): void {
    const ask = () =>
      this.messages.afterYes('vehiclesReorder.vehiclesReorder', 'vehiclesReorder.confirmMessage', () =>
        this.vehicleService.reorder(newOrder(this.slots), ['reorderVehicleId']),
      );
    this.send('isSaving', ask, {
      done: () => {
        void this.messages.showAlert(
          undefined,
          'vehicles.reorderSuccessMessage',
          'general.ok',
          undefined,
          'center-alert',
        );
      },
      steer: () => this.goBack(),
    });
  }

  goToTollingPolicies(): void {
    this.open('rules-regulations');
  }

  /** Gives up the choice. */
  cleanup(): void {
    this.choice = undefined;
  }

  private get choice(): SelectedOrder | undefined {
    return this.stepper.get<SelectedOrder>(Steps.SelectVehicleOrder);
  }

  private set choice(choice: SelectedOrder | undefined) {
    this.stepper.set(Steps.SelectVehicleOrder, choice);
  }

  private goBack(): void {
    this.cleanup();
    void this.navigation.navigateBack(`/${this.customBackUrl}`);
  }

  private open(path: string): void {
    void this.router.navigate([path], { relativeTo: this.route });
  }

  private getVehicles(): void {
    this.load(
      'order',
      () => {
        // Only the first read holds the user up.
        this.state = this.state === 'loaded' ? 'loaded' : 'loading';
        return this.vehicleService.searchVehicles(new SearchCriteria());
      },
      ({ items }) => {
        // Read late, it must not replace what has been picked meanwhile.
        if (!this.choice) {
          this.slots = presentOrder(items);
        }
      },
      { ended: how => (this.state = stateAfter(how)) },
    );
  }

  private getCustomBackUrl(): string {
    if (this.route.snapshot.paramMap.get('sourcePage') === 'home') {
      return 'client/home';
    }
    return this.router.url.includes('home') ? 'client/home/vehicles' : 'client/vehicles';
  }
}
