import { EditPermitApprovalType, PermitHolderTypesCode } from '@app/enum/permit.enum';
import type {
  ParkoraAttachment,
  Permit,
  PermitAddressAmendment,
  ResidentialPropertyVM,
} from '@app/models/permit.model';

/** `kind` is a `PermitTypeCode` value. */
export function addressAmendment(
  { permitNum }: Permit,
  kind: string,
  home: ResidentialPropertyVM,
  attachments: ParkoraAttachment[],
): PermitAddressAmendment {
  return {
    residentialContractType: PermitHolderTypesCode.Tenant,
    residentialPropertyType: kind,
    approvalType: EditPermitApprovalType.AddressAmendment,
    permitNumber: permitNum,
    attachments,
    lezanaNumber: home.lezanaContractNumber,
    utilityBillNumber: home.utilityBillNum,
  };
}
