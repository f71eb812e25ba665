import { PermitHolderTypesCode, PermitTypeCode } from '@app/enum/permit.enum';

/** A choice that is drawn as a tile. */
export interface Kind {
  code: string;
  valueEn: string;
  valueAr: string;
  picture: string;
  /** A translation key: what the help button tells. */
  note?: string;
}

export const residentialPropertyTypes: Kind[] = [
  {
    code: PermitTypeCode.Apartment,
    valueEn: 'Apartment',
    valueAr: 'شقة سكنية',
    picture: 'assets/images/apartment.svg',
    note: 'issueParkingPermit.apartmentNote',
  },
  {
    code: PermitTypeCode.Villa,
    valueEn: 'Villa',
    valueAr: 'فيلا',
    picture: 'assets/images/villa.svg',
    note: 'issueParkingPermit.villaNote',
  },
];

export const residentialContractTypes: Kind[] = [
  {
    code: PermitHolderTypesCode.Tenant,
    valueEn: 'Tenant',
    valueAr: 'مستأجر',
    picture: 'assets/images/tenant.svg',
  },
  {
    code: PermitHolderTypesCode.Owner,
    valueEn: 'Owner',
    valueAr: 'المالك',
    picture: 'assets/images/owner.svg',
  },
];
