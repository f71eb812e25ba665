import { Component, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { PermitDocumentsComponent } from '@app/components/permit-documents/permit-documents.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ParkoraPlatePopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { EditPermitApprovalType } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Permit } from '@app/models/permit.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { orFound } from '@app/services/calls/lost-answers';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { StepperService } from '@app/services/core/stepper.service';
import { ParkoraService } from '@app/services/parkora.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { plateText, withPlate } from '@app/utilities/vehicles';
import { amendmentSteps } from '../permit-amendment';
import { permitsAddress } from '../permits-address';

/** Moves a permit to another vehicle. */
@Component({
  selector: 'app-edit-vehicle',
  templateUrl: './edit-vehicle.page.html',
  imports: [ParkoraPlatePopupComponent, PermitDocumentsComponent, SharedModule, StepFrameComponent],
})
export class EditVehiclePage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly vehicleService = inject(VehicleService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly amendment = amendmentSteps();

  readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  vehiclePlates?: VehiclePlate[];
  platesState: ListState = 'none';
  chosen?: VehiclePlate;
  isRequestSubmitted = false;
  @ViewChild(PermitDocumentsComponent) private readonly documents?: PermitDocumentsComponent;

  override ionViewWillEnter(): void {
    const added = this.stepper.take<VehiclePlate>(Steps.AddedVehicle);
    if (added) {
      this.chosen = added;
      this.vehiclePlates = withPlate(this.vehiclePlates, added);
    }
    if (this.permit) {
      this.getPlates(this.permit);
    }
    super.ionViewWillEnter();
  }

  getPlates(permit: Permit): void {
    const ownPlate = plateOf(permit);
    this.load(
      'plates',
      () => {
        this.platesState = 'loading';
        return this.vehicleService.getAllPlates({ searchFilters: {} });
      },
      plates => (this.vehiclePlates = plates.filter(plate => plateText(plate) !== ownPlate)),
      { ended: how => (this.platesState = stateAfter(how)) },
    );
  }

  addOtherVehicles(): void {
    void this.router.navigate(['add-other-vehicles'], { relativeTo: this.route });
  }

  submit(permit: Permit, vehicle: VehiclePlate): void {
    const { permitNum } = permit;
    const attachments = this.documents?.filesToSend();
    if (!attachments) {
      return;
    }
    const call = this.parkora
      .editPermitVehicle({
        permitNumber: permitNum,
        vehicleId: vehicle.id,
        approvalType: EditPermitApprovalType.VehicleAmendment,
        attachments,
      })
      .pipe(
        orFound(() => this.parkora.findChanged(permit, changed => plateOf(changed) === plateText(vehicle))),
      );
    this.send('isRequestSubmitted', call, this.amendment(permitNum));
  }
}

function plateOf({ platePrefix, plateNo }: Permit): string {
  return plateText({ platePrefix, plateNumber: plateNo });
}
