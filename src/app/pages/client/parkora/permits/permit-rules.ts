import { PermitStatus, PermitSubStatus, PermitType } from '@app/enum/permit.enum';
import type { Permit } from '@app/models/permit.model';
import type { SheetAction } from '@app/services/core/overlay.service';

/** What a card tells of a permit at a glance. */
export interface PermitState {
  look: 'red' | 'yellow' | 'neutral';
  icon: string;
  /** A translation key. */
  text: string;
  isRenewable: boolean;
}

/** None for a permit that may be renewed although it isn't issued yet. */
export function permitState({ permitStatus, eligibleForRenewal }: Permit): PermitState | undefined {
  const warning = { icon: 'icon-Asset-5', isRenewable: true };
  switch (permitStatus) {
    case PermitStatus.PVTGracePeriod:
    case PermitStatus.RenewalGracePeriod:
      return { ...warning, look: 'red', text: 'permits.permitExpired' };
    case PermitStatus.Issued:
      if (eligibleForRenewal) {
        return { ...warning, look: 'yellow', text: 'permits.aboutToExpiry' };
      }
  }
  return eligibleForRenewal
    ? undefined
    : { look: 'neutral', icon: 'icon-Asset-4', text: `permits.${permitStatus}`, isRenewable: false };
}

/** All but the download are the addresses of pages below the list. */
export type PermitAction = 'download' | 'edit-vehicle' | 'edit-address' | 'villa-visitors' | 'upload-files';

interface OfferedAction extends SheetAction<PermitAction> {
  isOffered(permit: Permit): boolean;
}

const isResidential = ({ permitType }: Permit): boolean => permitType !== PermitType.AllSectorPermits;

const actions: OfferedAction[] = [
  { action: 'download', text: 'permits.downloadPDF', icon: 'download-outline', isOffered: () => true },
  {
    action: 'edit-vehicle',
    text: 'permits.editVehicle',
    icon: 'car-outline',
    isOffered: permit => isResidential(permit) || permit.permitStatus === PermitStatus.Issued,
  },
  {
    action: 'edit-address',
    text: 'permits.editAddress',
    icon: 'home-outline',
    isOffered: permit => isResidential(permit) && !!permit.lezanaNum,
  },
  {
    action: 'villa-visitors',
    text: 'villaVisitors.villaVisitors',
    icon: 'people-outline',
    isOffered: ({ permitType }) => permitType === PermitType.Villa,
  },
  {
    action: 'upload-files',
    text: 'permits.uploadFiles',
    icon: 'cloud-upload-outline',
    isOffered: ({ permitSubStatus }) => permitSubStatus === PermitSubStatus.MoreInfoRequired,
  },
];

export function permitActions(permit: Permit): SheetAction<PermitAction>[] {
  return actions.filter(({ isOffered }) => isOffered(permit));
}
