import type { Id } from './id.model';

export interface ComplaintCase {
  caseNumber: string;
  status: string;
  category: string;
  subType?: string | null;
  classification?: string;
  type?: string;
  description: string;
  resolution?: string | null;
  createdDate: string;
  closedDate?: string | null;
}

export interface ComplaintFilter {
  referenceNumber?: string;
  ticketId?: Id;
}

/** An entry of the pickers, each of which depends on the choices above it. */
export interface ListOfValuesItem {
  code: string;
  name: string;
}

export interface ListOfValuesRequest {
  /** A `ZelqCRMListOfValuesType` value. */
  type: string;
  /** The code of the choice one level up. */
  identifier?: string;
  Category?: string;
  Classification?: string;
}

export interface ParkingSector {
  id: Id;
  sectorCode: string;
}

/** A complaint's slot for a file; older ones name it by `nameAr` and `nameEn`. */
export interface ComplaintAttachmentType {
  id: Id;
  attachmentNameArabic?: string;
  attachmentNameEnglish?: string;
  nameAr?: string;
  nameEn?: string;
  isRequired?: boolean;
  allowedTypes?: string;
  qirvanoCode?: string;
}

/** A picked file as the media uploader hands it over. */
export interface ComplaintAttachment {
  name: string;
  type: string;
  /** The whole file as a data URL. */
  file: string;
  mimeType: string;
}

export interface NewComplaintCase {
  attachments: ComplaintAttachment[];
  caseCity: string;
  category: string;
  classification: string;
  type: string;
  subType: string;
  description: string;
  /** Only in the category "Parking". */
  sector?: string | null;
}

export interface UpdateComplaintRequestDto {
  ticketId: Id;
  subject: string;
  description: string;
  attachments: { name: string; file: string }[];
}
