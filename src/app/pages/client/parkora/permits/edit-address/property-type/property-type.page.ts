import { Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { PropertyListComponent } from '@app/components/property-list/property-list.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { PermitHolderTypesCode } from '@app/enum/permit.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Permit, ResidentialPropertyVM } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { westernDigits } from '@app/utilities/western-digits';
import { amendmentSteps } from '../../permit-amendment';
import { permitsAddress } from '../../permits-address';
import { addressAmendment } from '../address-amendment';

/**
 * A new address for a permit, second step: one of the homes that the holder rents, or the numbers of another one. All
 * that the page needs is taken when it is made: a change begun in another tab writes the same keys.
 */
@Component({
  selector: 'app-property-type',
  templateUrl: './property-type.page.html',
  imports: [PropertyListComponent, SharedModule, StepFrameComponent],
})
export class PropertyTypePage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly stepper = inject(StepperService);
  private readonly messages = inject(MessagesService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly amendment = amendmentSteps();
  private readonly moveHome = addressAmendment();

  readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  readonly kind = this.permit && this.needs<string>(Steps.EditAddressPropertyTypeCode, permitsAddress());
  readonly homes =
    this.stepper.get<ResidentialPropertyVM[] | null>(Steps.EditAddressResidentialPropertiesList) ?? [];
  selectedProperty?: ResidentialPropertyVM;
  /** The home isn't listed: its numbers are typed. */
  enableOtherProperties = !this.homes.length;
  readonly form = new FormGroup({
    contractNumber: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/^[\w-]+$/)],
    }),
    utilityBillNumber: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/^\d+$/)],
    }),
  });
  isRequestSubmitted = false;

  get canGoOn(): boolean {
    return this.enableOtherProperties ? this.form.valid : !!this.selectedProperty;
  }

  override ngOnInit(): void {
    const { contractNumber } = this.form.controls;
    contractNumber.valueChanges.subscribe(typed => {
      const plain = westernDigits(typed);
      if (plain !== typed) {
        contractNumber.setValue(plain);
      }
    });
    super.ngOnInit();
  }

  next(permit: Permit, kind: string): void {
    if (this.enableOtherProperties) {
      this.findTypedProperty(permit, kind);
    } else if (this.selectedProperty) {
      const call = this.moveHome(permit, kind, this.selectedProperty, []);
      this.send('isRequestSubmitted', call, this.amendment(permit.permitNum));
    }
  }

  private findTypedProperty(permit: Permit, kind: string): void {
    const { contractNumber, utilityBillNumber } = this.form.getRawValue();
    const call = this.parkora.getResidentialProperties({
      lezanaContractNo: contractNumber,
      utilityBillNo: utilityBillNumber,
      residentialContractType: PermitHolderTypesCode.Tenant,
      residentialPropertyType: kind,
      permitNumber: permit.permitNum,
    });
    this.send('isRequestSubmitted', call, {
      steer: found => {
        if (!found?.length) {
          void this.messages.showErrorToast('errors.noDataFound');
          return;
        }
        this.stepper.set(Steps.PermitDetails, permit);
        this.stepper.set(Steps.EditAddressPropertyTypeCode, kind);
        this.stepper.set(Steps.EditAddressSelectedPropertyDetails, found[0]);
        void this.router.navigate(['permit-amendment'], { relativeTo: this.route });
      },
    });
  }
}
