import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { sameId } from '@app/utilities/replies';

export type VehicleLink =
  | 'transactions'
  | 'payments'
  | 'details'
  | 'wallet'
  | 'residentialPermit'
  | 'limitedTermPermit'
  | 'permits'
  | 'parking';

interface Link {
  path: string;
  /** Gets the vehicle's record. */
  record?: Steps;
  cleared?: Steps;
  /** Gets the address to return to. */
  source?: Steps;
}

/** What can be opened for a vehicle, and the keys that the opened page reads. */
const links: Record<VehicleLink, Link> = {
  transactions: { path: 'transactions' },
  payments: { path: 'payments' },
  details: { path: 'details', record: Steps.Vehicle },
  wallet: { path: 'assign-wallet', record: Steps.AssignWallet },
  residentialPermit: {
    path: 'issue-parking-permit/permit-type',
    record: Steps.IssueParkoraPermitVehicle,
    cleared: Steps.PermitCharges,
  },
  limitedTermPermit: {
    path: 'issue-limited-term-permit/permit-details',
    record: Steps.IssueParkoraPermitVehicle,
    cleared: Steps.LimitedTermPermitCharges,
  },
  permits: { path: 'all-permits', record: Steps.Vehicle, source: Steps.IssuePermitPageSource },
  parking: { path: 'pay-ticket-details', record: Steps.PayParkoraTicketVehicle },
};

/**
 * Every page that shows vehicles mounts what can be opened for them below its own address, so that the way back leads
 * there: the details of a vehicle directly, the vehicles screen after the vehicle's id, other pages after "vehicles" too.
 */
export function vehicleAddress(link: VehicleLink, { id }: Pick<Vehicle, 'id'>, address: string): string {
  const [page] = address.split(/[?#]/);
  const { path } = links[link];
  if (page.includes('vehicles') && page.includes('details') && link !== 'details') {
    return `${page}/${path}`;
  }
  const below = page.includes('vehicles') ? page : `${page}/vehicles`;
  const segment = encodeURIComponent(id);
  return link === 'wallet' ? `${below}/${path}/${segment}` : `${below}/${segment}/${path}`;
}

/** Opens pages for a vehicle from whatever page shows it. */
@Injectable({ providedIn: 'root' })
export class VehicleLinks {
  private readonly router = inject(Router);
  private readonly navigation = inject(NavController);
  private readonly stepper = inject(StepperService);
  private readonly messages = inject(MessagesService);

  /** The record that the page before has left, if it is that of the address; else the page reads it. */
  handedOver(vehicleId?: Id | null): Vehicle | undefined {
    const vehicle = this.stepper.get<Vehicle>(Steps.Vehicle);
    return sameId(vehicle?.id, vehicleId) ? vehicle : undefined;
  }

  async open(link: VehicleLink, vehicle: Vehicle): Promise<void> {
    const { record, cleared, source } = links[link];
    const address = this.router.url;
    if (record) {
      this.stepper.set(record, vehicle);
    }
    if (cleared) {
      this.stepper.set(cleared);
    }
    if (source) {
      this.stepper.set(source, address);
    }
    try {
      await this.navigation.navigateForward(vehicleAddress(link, vehicle, address));
    } catch (error) {
      // The page that shows the vehicle doesn't mount this one.
      console.warn(error);
      await this.messages.showErrorToast();
    }
  }
}
