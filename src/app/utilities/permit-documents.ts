import { ParkoraAttachmmentTypeCodes, PermitHolderTypesCode } from '@app/enum/permit.enum';
import type { ParkoraAttachmentType } from '@app/models/permit.model';

const documents = [
  { id: '1', type: ParkoraAttachmmentTypeCodes.Contract, name: 'contractAttachment' },
  { id: '2', type: ParkoraAttachmmentTypeCodes.WaterAndElectricityBill, name: 'billAttachment' },
  { id: '3', type: ParkoraAttachmmentTypeCodes.ProofOfKinship, name: 'proofOfKinshipAttachment' },
  {
    id: '4',
    type: ParkoraAttachmmentTypeCodes.CompanyApproval,
    name: 'companyApprovalAttachment',
    note: 'companyApprovalNote',
  },
  { id: '5', type: ParkoraAttachmmentTypeCodes.OtherAttachments, name: 'otherAttachment' },
];

/** What makes a permit form ask for documents, with the ids of those it offers and demands. */
const occasions = {
  otherOwnersVehicle: { offered: '35', required: '3' },
  /** A property that is typed in, not picked from the list. */
  typedPropertyOfOwner: { offered: '235', required: '23' },
  typedPropertyOfTenant: { offered: '12345', required: '123' },
  operatorAsks: { offered: '12345', required: '' },
};

export type DocumentOccasion = keyof typeof occasions;

/** Nothing: a new permit for an own vehicle at a listed property needs no documents. */
export function occasionOfNewPermit(
  isOtherProperty: boolean,
  contractTypeCode: string,
  isOtherVehicle?: boolean,
): DocumentOccasion | undefined {
  if (isOtherProperty) {
    const isOwner = contractTypeCode === PermitHolderTypesCode.Owner;
    return isOwner ? 'typedPropertyOfOwner' : 'typedPropertyOfTenant';
  }
  return isOtherVehicle ? 'otherOwnersVehicle' : undefined;
}

export function permitDocumentSlots(
  occasion: DocumentOccasion | undefined,
  translate: (key: string) => string,
): ParkoraAttachmentType[] {
  const { offered, required } = occasion ? occasions[occasion] : { offered: '', required: '' };
  return documents
    .filter(({ id }) => offered.includes(id))
    .map(({ id, type, name, note }) => ({
      id,
      type,
      attachmentName: translate(`issueParkingPermit.${name}`),
      note: note && translate(`issueParkingPermit.${note}`),
      isRequired: required.includes(id),
      allowedTypes: ['jpg', 'jpeg', 'png', 'pdf'],
    }));
}
