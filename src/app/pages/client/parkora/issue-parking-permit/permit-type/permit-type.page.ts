import { Component, inject } from '@angular/core';
import { KindTilesComponent } from '@app/components/kind-tiles/kind-tiles.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import type { Vehicle } from '@app/models/vehicle.model';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { residentialContractTypes, residentialPropertyTypes } from '@app/utilities/permit-kinds';
import { PermitStepPage, residentialSteps } from '../../permit-wizard';

/** A residential permit, second step: what home it is for, and whose. */
@Component({
  selector: 'app-permit-type',
  templateUrl: './permit-type.page.html',
  imports: [KindTilesComponent, SharedModule, StepFrameComponent],
})
export class PermitTypePage extends PermitStepPage {
  private readonly parkora = inject(ParkoraService);

  readonly steps = residentialSteps;
  readonly vehicle = this.take<Vehicle>(Steps.IssueParkoraPermitVehicle);
  readonly residentialPropertyTypes = residentialPropertyTypes;
  readonly residentialContractTypes = residentialContractTypes;
  selectedPropertyTypeCode?: string;
  selectedContractTypeCode?: string;

  next(propertyType: string, contractType: string): void {
    const call = this.parkora.getResidentialProperties({
      residentialContractType: contractType,
      residentialPropertyType: propertyType,
    });
    this.send('isRequestSubmitted', call, {
      steer: homes =>
        this.openNext('property-type', {
          [Steps.PropertyTypeCode]: propertyType,
          [Steps.ContractTypeCode]: contractType,
          [Steps.ResidentialPropertiesList]: homes,
        }),
    });
  }
}
