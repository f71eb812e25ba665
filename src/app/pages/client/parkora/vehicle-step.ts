import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Step, StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ParkoraPlatePopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { sameId } from '@app/utilities/replies';
import { withListed, withPlate } from '@app/utilities/vehicles';
import { PermitStepPage } from './permit-wizard';

export const vehicleStepParts = [ParkoraPlatePopupComponent, SharedModule, StepFrameComponent];

/** The first step of both wizards: the vehicle that gets the permit. */
@Directive()
export abstract class VehicleStepPage extends PermitStepPage {
  private readonly vehicles = inject(VehicleService);
  private readonly navigation = inject(NavController);

  abstract readonly title: string;
  abstract readonly steps: readonly (Step | string)[];
  /** Where the wizard goes on. */
  protected abstract readonly nextStep: string;
  /** What an earlier way through the wizard has left. */
  protected abstract readonly charges: Steps;
  /** The list of permits leads here and back: what its address holds. */
  protected abstract readonly permitsList: string;
  readonly hasMenu: boolean = false;

  vehicleId?: Id;
  vheiclePlates?: VehiclePlate[];
  platesState: ListState = 'none';

  override ionViewWillEnter(): void {
    this.stepper.set(this.charges);
    this.stepper.set(Steps.IssueParkoraPermitVehicle);
    const added = this.stepper.take<VehiclePlate>(Steps.AddedVehicle);
    if (added) {
      this.vehicleId = added.id;
      this.vheiclePlates = withPlate(this.vheiclePlates, added);
    }
    this.getPlates();
    super.ionViewWillEnter();
  }

  getPlates(): void {
    this.load(
      'plates',
      () => {
        this.platesState = 'loading';
        return this.vehicles.getAllPlates({ searchFilters: {} });
      },
      plates => (this.vheiclePlates = plates),
      { ended: how => (this.platesState = stateAfter(how)) },
    );
  }

  next(vehicleId: Id): void {
    const plate = this.vheiclePlates?.find(({ id }) => sameId(id, vehicleId));
    this.send('isRequestSubmitted', () => this.getVehicle(vehicleId), {
      steer: vehicle =>
        this.openNext(this.nextStep, { [Steps.IssueParkoraPermitVehicle]: withListed(vehicle, plate) }),
    });
  }

  addOtherVehicles(): void {
    this.openNext('add-other-vehicles', {});
  }

  override customBackAction(): void {
    const { url } = this.router;
    const page = url.includes(this.permitsList)
      ? '/client/all-permits'
      : url.includes('client/home') && '/client/home';
    void (page ? this.navigation.navigateBack(page) : goBack(this.navigation));
  }

  protected getVehicle(id: Id): Reply<Vehicle> {
    return this.vehicles.getById(id);
  }
}
