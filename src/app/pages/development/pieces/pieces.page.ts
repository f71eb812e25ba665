import { Component, inject, ViewChild } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { EmiratesIdFieldComponent } from '@app/components/emirates-id-field/emirates-id-field.component';
import { KindTilesComponent } from '@app/components/kind-tiles/kind-tiles.component';
import { PermitDocumentsComponent } from '@app/components/permit-documents/permit-documents.component';
import { PropertyListComponent } from '@app/components/property-list/property-list.component';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import type { ParkoraAttachment, ResidentialPropertyVM } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { UserService } from '@app/services/user.service';
import { SharedModule } from '@app/shared.module';
import { localMobileNumber, mobileNumber } from '@app/utilities/mobile-number';
import type { DocumentOccasion } from '@app/utilities/permit-documents';
import { residentialContractTypes, residentialPropertyTypes } from '@app/utilities/permit-kinds';

/** The fields and choices that forms of several features are made of, each in use. */
@Component({
  selector: 'app-pieces',
  templateUrl: './pieces.page.html',
  imports: [
    EmiratesIdFieldComponent,
    KindTilesComponent,
    PermitDocumentsComponent,
    PropertyListComponent,
    SharedModule,
    StepFrameComponent,
    TextAreaComponent,
  ],
})
export class PiecesPage extends BaseComponent {
  private readonly users = inject(UserService);
  @ViewChild(PermitDocumentsComponent) private readonly documents?: PermitDocumentsComponent;

  section = 'fields';
  isBusy = false;
  readonly form = new FormGroup({
    emiratesId: new FormControl('784199012345671', Validators.required),
    mobileNumber: new FormControl('', Validators.pattern(mobileNumber)),
    description: new FormControl(''),
  });

  readonly propertyTypes = residentialPropertyTypes;
  readonly contractTypes = residentialContractTypes;
  propertyType?: string;
  contractType?: string;
  property?: ResidentialPropertyVM;
  readonly properties: ResidentialPropertyVM[] = ['TC-20201', 'TC-20202'].map((contract, index) => ({
    premiseNumber: 'P-4101',
    premiseAddress: '31 Harbour Road, Apartment 15',
    sector: 'E18-2',
    lezanaContractNumber: contract,
    utilityBillNum: `202010${index}`,
  }));

  readonly occasions: (DocumentOccasion | undefined)[] = [
    'typedPropertyOfTenant',
    'otherOwnersVehicle',
    'operatorAsks',
    undefined,
  ];
  occasion = this.occasions[0];
  sent?: ParkoraAttachment[];

  override ionViewWillEnter(): void {
    this.load('profile', this.users.ownProfile(), profile =>
      this.form.patchValue({ mobileNumber: localMobileNumber(profile.mobileNumber) }),
    );
    super.ionViewWillEnter();
  }

  submit(): void {
    this.sent = this.documents?.filesToSend();
  }
}
