import { PermitHolderType, PermitHolderTypesCode } from '@app/enum/permit.enum';
import {
  type ParkoraAttachment,
  type PermitDuration,
  PermitRequest,
  type ResidentialPropertyVM,
} from '@app/models/permit.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { americanDate } from '@app/utilities/dates';

/** What the wizard has gathered. A limited-term permit has no home. */
export interface PermitChoices {
  vehicle: Vehicle;
  period: PermitDuration;
  home?: ResidentialPropertyVM;
  /** A `PermitHolderTypesCode` value. */
  contractTypeCode?: string;
  fines?: number;
  attachments: ParkoraAttachment[];
}

export function permitRequest(choices: PermitChoices): PermitRequest {
  const { vehicle, period, home, contractTypeCode, fines, attachments } = choices;
  const request = new PermitRequest();
  // The days are those that the user has seen, by the phone's clock.
  const day = (date: string): string => americanDate(new Date(date));
  const holder =
    contractTypeCode === PermitHolderTypesCode.Owner ? PermitHolderType.Owner : PermitHolderType.Tenant;

  request.contact.cutAddress = {
    cpmsPermits: {
      issuedDate: day(period.issuedDate),
      permitStartDate: day(period.permitStartDate),
      permitExpiryDate: day(period.permitExpiryDate),
      permitType: period.permitType,
      ruleId: period.ruleId,
      permitCharges: String(period.permitCharges),
      permitDuration: String(period.permitDuration),
    },
    lezanaNumber: home?.lezanaContractNumber ? String(home.lezanaContractNumber) : null,
    sector: home?.sector,
    utilityBillNumber: home?.utilityBillNum,
    streetAddress: home?.premiseAddress,
  };
  request.extraData = {
    ownerId: vehicle.ownerId,
    permitHolderType: home ? holder : '',
    premiseNumber: home?.premiseNumber,
    vehicleId: vehicle.id,
    isOtherVehicle: vehicle.isOtherVehicle,
    // Only listed homes can be chosen.
    isOtherProperty: false,
    fines,
  };
  request.attachments = attachments;
  return request;
}
