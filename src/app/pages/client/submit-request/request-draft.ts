import { RequestSubServiceType } from '@app/enum/request.enum';
import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type {
  Attachment,
  ExemptionCaseSubmission,
  RequestService,
  RequestSubService,
} from '@app/models/tvr-request.model';
import { localizedName } from '@app/utilities/localized-name';

export type GrievanceOn = 'Vehicles' | 'Fines';

const emiratesIdLength = 15;

/** A request that is being written. `asks` decides alone what the form shows, needs and sends. */
export class RequestDraft {
  service?: RequestService;
  /** The one chosen last: its fields stay while the customer, having changed the service, chooses another. */
  subService?: RequestSubService;
  subServiceId?: Id;
  grievanceOn: GrievanceOn = 'Vehicles';
  vehicleId?: Id;
  fines: Fine[] = [];
  emiratesId = '';
  description = '';

  get asks() {
    const { subService, grievanceOn } = this;
    const isFineGrievance = subService?.code === RequestSubServiceType.Fine_Grievance_Code;
    const fines = isFineGrievance && grievanceOn === 'Fines';
    const isInquiry =
      !!subService && localizedName(subService, 'en') === RequestSubServiceType.Technical_Problem_Inquiry;
    return {
      emiratesId: subService?.code === RequestSubServiceType.PeopleOfDetermination,
      grievanceOn: isFineGrievance,
      fines,
      vehicle: !fines,
      isVehicleRequired: !fines && !isInquiry,
    };
  }

  /** Fines aside, which are asked for at sending. */
  get isComplete(): boolean {
    const { asks } = this;
    return (
      !!this.service &&
      this.subServiceId != null &&
      !!this.description &&
      (!asks.isVehicleRequired || this.vehicleId != null) &&
      (!asks.emiratesId || this.emiratesId.length === emiratesIdLength)
    );
  }

  toSubmission(attachments: Attachment[]): ExemptionCaseSubmission {
    const { asks } = this;
    return {
      ...(asks.vehicle && { vehicleId: this.vehicleId }),
      lookupSubServiceCode: this.subService?.code ?? '',
      description: this.description.trim(),
      lookupServiceCode: this.service?.code ?? '',
      attachments,
      ...(asks.emiratesId && { peopleOfDeterminationIdentityNumber: this.emiratesId }),
      ...(asks.fines && { finesIds: this.fines.flatMap(({ id }) => id ?? []) }),
    };
  }
}
