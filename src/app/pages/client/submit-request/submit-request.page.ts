import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { EMPTY } from 'rxjs';
import { EmiratesIdFieldComponent } from '@app/components/emirates-id-field/emirates-id-field.component';
import { FineCardItemComponent } from '@app/components/fines-popup/fine-card-item/fine-card-item.component';
import { FinesPopupComponent } from '@app/components/fines-popup/fines-popup.component';
import { RequestAttachmentsComponent } from '@app/components/request-attachments/request-attachments.component';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import { VehiclePlatePopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { RequestServiceTypeCode } from '@app/enum/request.enum';
import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { RequestService } from '@app/models/tvr-request.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OnceService } from '@app/services/core/once.service';
import { FineService } from '@app/services/fine.service';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { VehicleService } from '@app/services/vehicle.service';
import { SharedModule } from '@app/shared.module';
import { goBack } from '@app/utilities/go-back';
import { firstError, sameId } from '@app/utilities/replies';
import { filedRequest } from './filed-request';
import { type GrievanceOn, RequestDraft } from './request-draft';

/** The service that an address has chosen already. */
const presetServices: Record<string, string> = {
  exemption: RequestServiceTypeCode.Exemption_Request,
  grievance: RequestServiceTypeCode.Grievance_Complaint,
};

/** Files an exemption or a grievance. */
@Component({
  selector: 'app-submit-request',
  templateUrl: './submit-request.page.html',
  imports: [
    EmiratesIdFieldComponent,
    FineCardItemComponent,
    FinesPopupComponent,
    RequestAttachmentsComponent,
    SharedModule,
    TextAreaComponent,
    VehiclePlatePopupComponent,
  ],
  providers: [SubmitRequestService],
})
export class SubmitRequestPage extends BaseComponent {
  private readonly cases = inject(CaseSubmissionService);
  private readonly fineService = inject(FineService);
  private readonly vehicleService = inject(VehicleService);
  private readonly lookups = inject(LookupService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly files = inject(SubmitRequestService);
  private readonly once = inject(OnceService);

  override customBackUrl = 'client/requests';
  private readonly presetCode = presetServices[inject(ActivatedRoute).snapshot.paramMap.get('key') ?? ''];
  readonly hasMenuButton = inject(Router).url.includes('/client/submit-request');

  draft = new RequestDraft();
  services?: RequestService[];
  servicesState: ListState = 'none';
  vehicles?: Vehicle[];
  vehiclesState: ListState = 'none';
  fines?: Fine[];
  isRequestSubmitted = false;

  /** Chosen by the address. Without it in the list, the customer chooses. */
  get presetService(): RequestService | undefined {
    return this.services?.find(({ code }) => code === this.presetCode);
  }

  /** The address may say so before the list of services has arrived. */
  get isExemption(): boolean {
    return (this.draft.service?.code ?? this.presetCode) === RequestServiceTypeCode.Exemption_Request;
  }

  get canSubmit(): boolean {
    return this.draft.isComplete && this.files.state === 'loaded';
  }

  override ngOnInit(): void {
    this.loadServices();
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    this.loadVehicles();
    super.ionViewWillEnter();
  }

  nameOf(item: RequestService | RequestService['lookupSubItems'][number]): string {
    return this.lookups.getLocalizedName(item, this.currentLanguage);
  }

  onServiceChanged(id: Id): void {
    this.draft.service = this.services?.find(service => sameId(service.id, id));
    this.draft.subServiceId = undefined;
    this.drop('documents');
    this.files.forgetTypes();
  }

  onSubServiceChanged(id?: Id | null): void {
    const { draft } = this;
    const subService = draft.service?.lookupSubItems.find(item => sameId(item.id, id));
    if (!subService) {
      return;
    }
    Object.assign(draft, { subService, subServiceId: id, emiratesId: '' });
    this.grievanceOnChanged('Vehicles');
    this.files.removeAll();
    this.files.forgetTypes();
    this.loadDocuments(draft.service?.code ?? '', subService.code);
  }

  grievanceOnChanged(grievanceOn: GrievanceOn): void {
    this.draft.grievanceOn = grievanceOn;
    this.draft.fines = [];
    if (grievanceOn === 'Fines' && !this.fines) {
      this.load(
        'fines',
        () => this.fineService.searchFines(SearchCriteria.all()),
        ({ items }) => (this.fines = items),
      );
    }
  }

  loadVehicles(): void {
    this.load(
      'vehicles',
      () => {
        this.vehiclesState = 'loading';
        return this.vehicleService.searchVehicles(SearchCriteria.all());
      },
      ({ items }) => (this.vehicles = items),
      { isFailureShown: () => true, ended: how => (this.vehiclesState = stateAfter(how)) },
    );
  }

  showSubmitConfirmation(): void {
    this.send(
      'isRequestSubmitted',
      () =>
        this.isExemption
          ? this.messages.afterYes(
              'submitRequest.exemptionAlertTitle',
              'submitRequest.exemptionAlertMessage',
              () => this.submit(),
            )
          : this.submit(),
      {
        done: () => {
          void this.messages.showSuccessToast('requests.submittedSuccessfully');
          this.clear();
        },
        steer: () => void goBack(this.navigation),
        refused: reply => {
          void this.messages.showApiError(firstError(reply));
          // The request itself has been filed.
          if (reply.errors?.[0]?.code === 'UPDATE_CASE_ATTACHMENT_FAILED') {
            this.clear();
            this.whenShown(() => void goBack(this.navigation));
          }
        },
      },
    );
  }

  /** Ends without a reply when something is missing. */
  private submit(): Reply {
    const { draft, files, messages } = this;
    if (!draft.description.trim()) {
      void messages.showErrorToast('forgetPassword.fillAllRequiredFields');
    } else if (files.isRequiredOneMissing) {
      const message = 'submitRequest.uploadRequiredAttachments';
      void messages.showAlert(undefined, message, undefined, undefined, 'center-alert');
    } else if (draft.asks.fines && !draft.fines.length) {
      void messages.showErrorToast('fines.pleaseSelectFines');
    } else {
      const submission = draft.toSubmission(files.attachments);
      return this.once.make(filedRequest(this.cases, submission), () =>
        this.cases.submitExemption(submission),
      );
    }
    return EMPTY;
  }

  /** The request has been filed. */
  private clear(): void {
    this.draft = new RequestDraft();
    this.draft.service = this.presetService;
    this.files.removeAll();
    this.files.forgetTypes();
  }

  private loadServices(): void {
    this.load(
      'services',
      () => {
        this.servicesState = 'loading';
        return this.cases.getTVRTicketServices();
      },
      services => {
        this.services = services;
        if (this.presetService) {
          this.onServiceChanged(this.presetService.id);
        }
      },
      { isFailureShown: () => true, ended: how => (this.servicesState = stateAfter(how)) },
    );
  }

  private loadDocuments(service: string, subService: string): void {
    this.load(
      'documents',
      () => {
        this.files.state = 'loading';
        return this.cases.getCasesAttachmentTypes(service, subService);
      },
      types => this.files.askFor(types),
      { isFailureShown: () => true, ended: how => (this.files.state = stateAfter(how)) },
    );
  }
}
