/*
 * Sends a permit's new address and, when the answer gets lost, looks at the permit to learn
 * whether the change was made after all.
 */
import { inject } from '@angular/core';
import { EditPermitApprovalType, PermitHolderTypesCode } from '@app/enum/permit.enum';
import type { NamedPermit, ParkoraAttachment, Permit, ResidentialPropertyVM } from '@app/models/permit.model';
import { orFound } from '@app/services/calls/lost-answers';
import { ParkoraService } from '@app/services/parkora.service';
import type { Reply } from '@app/services/service-base';

/** `kind` is a `PermitTypeCode` value. */
type MoveHome = (
  permit: Permit,
  kind: string,
  home: ResidentialPropertyVM,
  attachments: ParkoraAttachment[],
) => Reply<NamedPermit>;

/** Gives a permit another address. Called while the page is made: `moveHome = addressAmendment()`. */
export function addressAmendment(): MoveHome {
  // Injected here and not in the returned function, which is called later, outside the injection
  // context.
  const parkora = inject(ParkoraService);
  return (permit, kind, home, attachments) => {
    const { lezanaContractNumber: lezanaNumber, utilityBillNum: utilityBillNumber } = home;
    const amendment = {
      residentialContractType: PermitHolderTypesCode.Tenant,
      residentialPropertyType: kind,
      approvalType: EditPermitApprovalType.AddressAmendment,
      permitNumber: permit.permitNum,
      attachments,
      lezanaNumber,
      utilityBillNumber,
    };
    // Both numbers must agree, and null agrees with null. If the bill was B1 and B2 was sent, a
    // permit that now shows B2 counts as changed; one that had B2 before doesn't.
    return parkora
      .editPermitAddress(amendment)
      .pipe(
        orFound(() =>
          parkora.findChanged(
            permit,
            ({ lezanaNum, utilityBillNo }) =>
              lezanaNum === lezanaNumber && utilityBillNo === utilityBillNumber,
          ),
        ),
      );
  };
}
