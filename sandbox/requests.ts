/*
 * Holds the catalogue of services that customers can ask for, and tells stored requests in the
 * app's terms. A stored request keeps only the code of its sub-service, from which the service and
 * the names are found. Its status isn't stored either: it follows from the newest note, so adding
 * a note is what moves a request on. The short record for lists is also the base of the whole
 * record, which keeps the two in agreement.
 */
import { Lookups } from '@app/enum/lookups.enum';
import { RequestServiceTypeCode, RequestStatusTypes, RequestSubServiceType } from '@app/enum/request.enum';
import type { RequestService, TicketOfficerNotes, TvrRequest } from '@app/models/tvr-request.model';
import { lookup, nameOf } from './lookups';
import { ownerOf, plateFields, plateKindName, vehicleRecord } from './records';
import type { Account, RequestNote, StoredRequest } from './state';
import { text, type Language, type Text } from './texts';

/**
 * The text holds the name in both languages. The code is what a stored request keeps, so changing
 * it would cut old requests off from their service.
 */
export interface SubService extends Text {
  id: number;
  code: string;
  /** The documents that go with it; the first half is required. */
  files: Text[];
}

export interface Service extends Text {
  id: number;
  code: string;
  subServices: SubService[];
}

/**
 * The documents come last, as many as needed. With none, as for senior citizens, the list is
 * empty.
 */
const sub = (id: number, code: string, en: string, ar: string, ...files: Text[]): SubService => ({
  id,
  code,
  ...text(en, ar),
  files,
});

const identityCard = text('Emirates ID', 'الهوية الإماراتية');
/**
 * One object shared by three exemptions, so a change here shows in all of them.
 */
const licence = text('Vehicle licence', 'رخصة المركبة');

/** The app compares the English names letter for letter. */
export const services: Service[] = [
  {
    id: 1,
    code: RequestServiceTypeCode.Exemption_Request,
    ...text('Exemption', 'إعفاء'),
    subServices: [
      sub(
        11,
        RequestSubServiceType.PeopleOfDetermination,
        RequestSubServiceType.PeopleOfDeterminationTitle,
        'إعفاء لأصحاب الهمم',
        text('Card for people of determination', 'بطاقة أصحاب الهمم'),
        identityCard,
        licence,
        text('Letter of the guardian', 'خطاب ولي الأمر'),
      ),
      sub(
        12,
        'TVR_Request_Exemption_Pensioner',
        'Exemption Due to Retirement',
        'إعفاء للمتقاعدين',
        text('Pension certificate', 'شهادة التقاعد'),
        licence,
      ),
      sub(
        13,
        'TVR_Request_Exemption_Low_Income',
        'Exemption Due to Low Income',
        'إعفاء لذوي الدخل المحدود',
        text('Salary certificate', 'شهادة الراتب'),
        licence,
      ),
      sub(
        14,
        'TVR_Request_Exemption_Senior_Citizen',
        'Exemption for Senior Citizens',
        'إعفاء لكبار المواطنين',
      ),
    ],
  },
  {
    id: 2,
    code: RequestServiceTypeCode.Grievance_Complaint,
    ...text('Grievance', 'تظلم'),
    subServices: [
      sub(
        21,
        RequestSubServiceType.Fine_Grievance_Code,
        RequestSubServiceType.Fine_Grievance,
        'تظلم من مخالفة',
      ),
      sub(
        22,
        'TVR_Request_Grievance_Transaction',
        RequestSubServiceType.Transaction_Grievance,
        'تظلم من معاملة',
        text('Proof', 'إثبات'),
        text('Other document', 'مستند آخر'),
      ),
      sub(
        23,
        'TVR_Request_Grievance_Technical',
        RequestSubServiceType.Technical_Problem_Inquiry,
        'مشكلة تقنية / استفسار',
      ),
    ],
  },
];

export const serviceRecord = (service: Service, language: Language): RequestService => {
  // Serves services and sub-services alike. It picks the fields by name, which keeps the documents
  // and the nested list out of the lookup.
  const item = ({ id, code, en, ar }: Service | SubService) => ({
    id,
    ...lookup({ code, en, ar }, language),
  });
  return { ...item(service), lookupSubItems: service.subServices.map(item) };
};

/** Each step of a request leaves a note; its number tells the status. */
export const steps: Record<number, RequestStatusTypes> = {
  1: RequestStatusTypes.New,
  2: RequestStatusTypes.New,
  3: RequestStatusTypes.Approved,
  4: RequestStatusTypes.Rejected,
  5: RequestStatusTypes.Closed,
  6: RequestStatusTypes.ApprovedAndRemoved,
  7: RequestStatusTypes.SentBackToCustomer,
  10: RequestStatusTypes.SentBackToCustomer,
};

/**
 * Takes the first note as the latest. A request must have at least one, or this throws, and a
 * number that `steps` doesn't know gives undefined.
 */
export const statusOf = ({ notes: [latest] }: StoredRequest): RequestStatusTypes => steps[latest.statusId];

export function addNote(request: StoredRequest, statusId: number, notes: Text): void {
  // Goes to the front, because the status is read from the first note. Added at the end, it would
  // leave the status unchanged.
  request.notes.unshift({ statusId, creationDate: new Date().toISOString(), notes });
}

/**
 * The name comes from the step's status, so notes 1 and 2 both read as new, and 7 and 10 both as
 * sent back. The number itself still tells them apart.
 */
export const noteRecord = (
  { statusId, creationDate, notes }: RequestNote,
  language: Language,
): TicketOfficerNotes => ({
  statusId,
  statusName: nameOf(Lookups.TvrRequestsStatus, steps[statusId], language),
  creationDate,
  notes: notes[language],
});

/**
 * Finds the service by its sub-service's code. Codes must be unique across all services, since the
 * first match wins. An unknown code gives neither, and the records then show empty names.
 */
export function subServiceOf(code: string): { service?: Service; subService?: SubService } {
  const service = services.find(({ subServices }) => subServices.some(other => other.code === code));
  return { service, subService: service?.subServices.find(other => other.code === code) };
}

/** A request as the list tells it. */
export function requestSummary(account: Account, request: StoredRequest, language: Language): TvrRequest {
  const { service, subService } = subServiceOf(request.subServiceCode);
  // Undefined when the request has no vehicle or the account no longer holds it. The three vehicle
  // fields below are then undefined too.
  const vehicle = account.vehicles.find(({ id }) => id === request.vehicleId);
  const status = statusOf(request);
  return {
    id: request.id,
    referenceNumber: request.referenceNumber,
    lookupStatusCode: status,
    clientStatusName: nameOf(Lookups.TvrRequestsStatus, status, language),
    lastStatusId: request.notes[0].statusId,
    creationDate: request.creationDate,
    serviceName: service?.[language] ?? '',
    subServiceName: subService?.[language] ?? '',
    vehicle: vehicle && vehicleRecord(account, vehicle, language),
    plateSourceName: vehicle && plateFields(vehicle, language).plateSourceName,
    plateKind: vehicle && plateKindName(vehicle, language),
  };
}

/** The whole record; the files' contents only when asked for. */
export function requestRecord(
  account: Account,
  request: StoredRequest,
  withFiles: boolean,
  language: Language,
): TvrRequest {
  // Found from the sub-service again, as the summary carries only its name.
  const { service } = subServiceOf(request.subServiceCode);
  const record = service && serviceRecord(service, language);
  const summary = requestSummary(account, request, language);
  // Reopening needs a closed request that also permits it, while an update depends on the status
  // alone. An external vehicle is told by its traffic and chassis numbers, with `vehicleId` null;
  // any other by its id, with `externalDetails` null. A file has no `file` field unless contents
  // were asked for, and null there means that the content was left out.
  return {
    ...summary,
    lookupServiceCode: service?.code,
    service: record,
    subServices: record?.lookupSubItems,
    lookupSubServiceCode: request.subServiceCode,
    description: request.description,
    finalStatusName: summary.clientStatusName,
    canReOpen: summary.lookupStatusCode === RequestStatusTypes.Closed && request.canReOpen,
    isUpdateAllowed: summary.lookupStatusCode === RequestStatusTypes.SentBackToCustomer,
    peopleOfDeterminationIdentityNumber: request.identityNumber ?? null,
    vehicleId: request.isVehicleExternal ? null : (request.vehicleId ?? null),
    externalDetails: request.isVehicleExternal
      ? {
          trafficNumber: summary.vehicle?.trafficFileNumber,
          utsVehicleChassisNumber: summary.vehicle?.chassisNumber,
        }
      : null,
    finesIds: request.finesIds ?? null,
    hasAttachments: request.files.length > 0,
    attachments: request.files.map(({ id, name, content, isLeftOut }) => ({
      id,
      name,
      path: `requests/${request.id}/${id}`,
      ...(withFiles && { file: isLeftOut ? null : content }),
    })),
    owner: ownerOf(account),
    workflowReferenceId: `WF-${request.id}`,
  };
}
