import type { Id } from './id.model';
import type { Lookup } from './lookup.model';
import type { PickedAttachment, SentFile } from './picked-file.model';
import type { Owner, Vehicle } from './vehicle.model';

/** A service that a request can be filed for, with its sub-services. */
export interface RequestService extends Lookup {
  id: Id;
  lookupSubItems: RequestSubService[];
}

export type RequestSubService = Lookup & { id: Id };

/** A new request. A grievance about fines names the fines in place of a vehicle. */
export interface ExemptionCaseSubmission {
  lookupServiceCode: string;
  lookupSubServiceCode: string;
  description: string;
  vehicleId?: Id;
  finesIds?: Id[];
  peopleOfDeterminationIdentityNumber?: string;
  attachments: Attachment[];
}

export interface Attachment extends SentFile {
  /** The id of the slot that the file fills. */
  attachmentSetupId?: Id;
}

/** A slot for a file that the back end asks for. */
export interface AttachmentType {
  id: Id;
  attachmentNameArabic: string;
  attachmentNameEnglish: string;
  isRequired: boolean;
  allowedTypes: string;
  qirvanoCode: string;
  /** Written by pages. */
  attachment?: PickedAttachment;
}

/** A file kept with a request. */
export interface RequestAttachment {
  id?: Id;
  name: string;
  /** Where the back end keeps the file. */
  path?: string;
  /** The content as base64 text, once it was read. */
  file?: string | null;
}

/** An exemption or grievance request: the list gives the fields up to `plateKind`. */
export interface TvrRequest {
  id: Id;
  referenceNumber: string;
  /** A `RequestStatusTypes` value. */
  lookupStatusCode: string;
  clientStatusName: string;
  lastStatusId?: number;
  canReOpen?: boolean;
  isUpdateAllowed?: boolean;
  creationDate: string;
  serviceName: string;
  subServiceName: string;
  vehicle?: Vehicle | null;
  plateSourceName?: string;
  plateKind?: string;

  lookupServiceCode?: string;
  service?: RequestService;
  subServices?: RequestSubService[];
  lookupSubServiceCode?: string;
  description?: string;
  finalStatusName?: string;
  peopleOfDeterminationIdentityNumber?: string | null;
  vehicleId?: Id | null;
  finesIds?: Id[] | null;
  /** Tells the vehicle when `vehicleId` is empty. */
  externalDetails?: { trafficNumber?: string; utsVehicleChassisNumber?: string } | null;
  hasAttachments?: boolean;
  attachments?: RequestAttachment[];
  owner?: Owner;
  workflowReferenceId?: Id;

  // Written by pages.
  subServiceId?: Id;
  /** Of a decision; may hold markup. */
  reason?: string;
  /** Told with an answer. */
  hasReason?: boolean;
}

export interface TvrRequestFilter {
  serviceId?: Id | null;
  lookupServiceCode?: string | null;
  subServiceId?: Id | null;
  lookupSubServiceCode?: string | null;
  dateFrom?: string;
  dateTo?: string;
  vehicleId?: Id | null;
}

/** The loaded request, with what re-opening adds to it. */
export interface ReopenRequest extends TvrRequest {
  workFlowId?: Id;
  reason: string;
}

/** An entry of a request's history, which arrives newest first. */
export interface TicketOfficerNotes {
  /** Equals the `externalId` of a ticketing status. */
  statusId?: Id;
  statusName?: string;
  creationDate?: string;
  /** May hold markup. */
  notes?: string;
}

export interface RequestFile {
  name: string;
  /** The content as base64 text. */
  file: string;
}
