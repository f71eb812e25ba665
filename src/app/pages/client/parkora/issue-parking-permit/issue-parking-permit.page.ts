import { Component } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import { residentialSteps } from '../permit-wizard';
import { VehicleStepPage, vehicleStepParts } from '../vehicle-step';

/** A residential permit, first step: the vehicle. */
@Component({
  selector: 'app-issue-parking-permit',
  templateUrl: '../vehicle-step.html',
  imports: vehicleStepParts,
})
export class IssueParkingPermitPage extends VehicleStepPage {
  override readonly title = 'vehicles.issueParkingPermit';
  override readonly steps = residentialSteps;
  protected override readonly nextStep = 'permit-type';
  protected override readonly charges = Steps.PermitCharges;
  protected override readonly permitsList = 'client/all-permits';
}
