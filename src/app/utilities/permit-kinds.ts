import { PermitHolderTypesCode, PermitTypeCode } from '@app/enum/permit.enum';

/** A choice that is drawn as a tile. */
export interface Kind {
  code: string;
  /** A translation key. */
  name: string;
  picture: string;
  /** A translation key: what the help button tells. */
  note?: string;
}

export const residentialPropertyTypes: Kind[] = [
  {
    code: PermitTypeCode.Apartment,
    name: 'permits.Apartment',
    picture: 'assets/images/apartment.svg',
    note: 'issueParkingPermit.apartmentNote',
  },
  {
    code: PermitTypeCode.Villa,
    name: 'permits.Villa',
    picture: 'assets/images/villa.svg',
    note: 'issueParkingPermit.villaNote',
  },
];

export const residentialContractTypes: Kind[] = [
  {
    code: PermitHolderTypesCode.Tenant,
    name: 'permits.Tenant',
    picture: 'assets/images/tenant.svg',
  },
  {
    code: PermitHolderTypesCode.Owner,
    name: 'permits.Owner',
    picture: 'assets/images/owner.svg',
  },
];
