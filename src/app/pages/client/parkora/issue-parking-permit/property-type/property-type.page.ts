import { Component, inject } from '@angular/core';
import { PropertyListComponent } from '@app/components/property-list/property-list.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitHolderTypesCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { ResidentialPropertyVM } from '@app/models/permit.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { PermitStepPage, residentialSteps } from '../../permit-wizard';

/** A residential permit, third step: the home, for which the back end tells the fees. */
@Component({
  selector: 'app-property-type',
  templateUrl: './property-type.page.html',
  imports: [PropertyListComponent, SharedModule, StepFrameComponent],
})
export class PropertyTypePage extends PermitStepPage {
  private readonly parkora = inject(ParkoraService);

  readonly steps = residentialSteps;
  private readonly vehicle = this.take<Vehicle>(Steps.IssueParkoraPermitVehicle);
  private readonly propertyType = this.take<string>(Steps.PropertyTypeCode);
  readonly isTenant = this.take<string>(Steps.ContractTypeCode) === PermitHolderTypesCode.Tenant;
  readonly properties = this.take<ResidentialPropertyVM[]>(Steps.ResidentialPropertiesList);
  selectedProperty?: ResidentialPropertyVM;

  next(home: ResidentialPropertyVM): void {
    const call = this.parkora.validatePermit({
      permitType: this.propertyType,
      sectorCode: home.sector,
      utilityBillNum: home.utilityBillNum,
      vehicleId: this.vehicle?.id,
    });
    this.send('isRequestSubmitted', call, {
      steer: charges =>
        this.openNext('permit-details', {
          [Steps.SelectedPropertyDetails]: home,
          [Steps.PermitCharges]: charges,
        }),
    });
  }
}
