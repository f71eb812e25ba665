import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { PlateEntryComponent } from '@app/components/plate-entry/plate-entry.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { Steps } from '@app/enum/steps.enum';
import { orFound } from '@app/services/calls/lost-answers';
import { MessagesService } from '@app/services/core/messages.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { listedPlate } from '@app/utilities/listed-plate';
import { AddVehiclePage } from '../add-vehicle/add-vehicle-page';

/** Adds any vehicle for a parking ticket; its owner isn't asked. */
@Component({
  selector: 'app-add-external-vehicle',
  templateUrl: '../add-vehicle/add-vehicle-page.html',
  imports: [PlateEntryComponent, SharedModule, StepFrameComponent],
})
export class AddExternalVehicleComponent extends AddVehiclePage {
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);

  override readonly title = 'payTicket.addExternalVehicles';
  override readonly element = 'addExternalVehicleId';

  protected override add(): void {
    const call = this.vehicleService
      .addExternalVehicle(this.vehicle, [this.element])
      .pipe(
        orFound<unknown>(() =>
          listedPlate(filter => this.vehicleService.getAllPlatesWithNotOwned(filter), this.vehicle),
        ),
      );
    this.send('isRequestSubmitted', call, {
      final: () => true,
      done: () => {
        void this.messages.showSuccessToast('otherVehicles.externalVehiclesSuccessMessage');
      },
      steer: () => {
        // Not when the user has left: another vehicle may have been picked for the ticket by then.
        this.stepper.set(Steps.PayParkoraTicketVehicle, this.vehicle);
        void goBack(this.navigation);
      },
    });
  }
}
