/*
 * Lets the user pick the kind of the new home, then asks for the homes that fit before it opens
 * the next step. The permit comes in through the stepper, and the permit, the kind and the homes
 * found go out the same way. The next page opens only after a reply, so it needn't ask for the
 * homes itself.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { KindTilesComponent } from '@app/components/kind-tiles/kind-tiles.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitHolderTypesCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Permit } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { StepperService } from '@app/services/core/stepper.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { residentialPropertyTypes } from '@app/utilities/permit-kinds';
import { permitsAddress } from '../permits-address';

/** A new address for a permit, first step: an apartment or a villa. */
@Component({
  selector: 'app-edit-address',
  templateUrl: './edit-address.page.html',
  imports: [KindTilesComponent, SharedModule, StepFrameComponent],
})
export class EditAddressPage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  /**
   * Read while the page is made, together with the address of the permits, so the template has it
   * from the start.
   */
  readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  readonly residentialPropertyTypes = residentialPropertyTypes;
  selectedPropertyTypeCode?: string;
  isRequestSubmitted = false;

  /** The new home is always a rented one. */
  next(permit: Permit, kind: string): void {
    const call = this.parkora.getResidentialProperties({
      residentialContractType: PermitHolderTypesCode.Tenant,
      residentialPropertyType: kind,
      permitNumber: permit.permitNum,
    });
    this.send('isRequestSubmitted', call, {
      steer: homes => {
        // The permit is left anew along with the new choices, so the next step finds all three
        // under their keys.
        this.stepper.set(Steps.PermitDetails, permit);
        this.stepper.set(Steps.EditAddressPropertyTypeCode, kind);
        this.stepper.set(Steps.EditAddressResidentialPropertiesList, homes);
        // Comes last, because the next page can only read what was set before it opens.
        void this.router.navigate(['property-type'], { relativeTo: this.route });
      },
    });
  }
}
