import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { Id } from '@app/models/id.model';
import type { LicenseInformation } from '@app/models/license-information.model';
import type { Lookup } from '@app/models/lookup.model';
import type { OtherVehicle, OtherVehicleVerifyOTP } from '@app/models/other-vehicle.model';
import type { FeesBreakdown } from '@app/models/payment.model';
import type { MobileNumbers } from '@app/models/registration.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { FilterOnly, SearchCriteria } from '@app/models/search-criteria.model';
import type {
  OTPTrafficNumber,
  TrafficNumber,
  TrafficNumberVerification,
} from '@app/models/traffic-number.model';
import type {
  PlateFilter,
  RemoveExternalVehicleDto,
  Vehicle,
  VehicleDetails,
  VehicleFilter,
  VehiclePlate,
  VehicleStatisticsFilter,
} from '@app/models/vehicle.model';
import type { AssignWallet, AssignWalletNotOwnedVehicle } from '@app/models/wallet.model';
import { changes, shows } from '@app/services/calls/news';
import { queryText } from '@app/utilities/query-text';
import { vehicleThing, vehicleThings } from '@app/utilities/paid-things';
import { ChangeMemory } from './core/change-memory';
import { asList, asPage, ServiceBase, type Reply } from './service-base';

/** The vehicles of the toll account, and other owners' vehicles that the customer parks. */
@Injectable({ providedIn: 'root' })
export class VehicleService extends ServiceBase {
  private readonly memory = inject(ChangeMemory);

  searchVehicles(
    searchCriteria: SearchCriteria<VehicleFilter>,
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Reply<Paged<Vehicle>> {
    const searchFilters = { ...searchCriteria.searchFilters, includesPermits: true };
    const criteria = { ...searchCriteria, searchFilters };
    const search = (page = criteria): Reply<Paged<Vehicle>> =>
      shows(['vehicles'], asPage(this.post('search-vehicles', page, containerIds, flags)));
    if (searchFilters.searchIsRegistered === false) {
      const isRegistered = (vehicle: Vehicle) => this.asRegistered(vehicle).isRegistered;
      return this.memory.searchUnpaid(vehicleThings, criteria, search, isRegistered);
    }
    return search().pipe(
      map(reply =>
        reply.data?.items
          ? {
              ...reply,
              data: { ...reply.data, items: reply.data.items.map(vehicle => this.asRegistered(vehicle)) },
            }
          : reply,
      ),
    );
  }

  getOwnedNotOwnedVehicles(
    searchCriteria: SearchCriteria<Pick<VehicleFilter, 'id' | 'lookupMakeCode'>>,
    containerIds?: string[],
  ): Reply<Paged<Vehicle>> {
    return shows(
      ['vehicles'],
      asPage(this.post('vehicles/search-owned-and-not-owned', searchCriteria, containerIds)),
    );
  }

  getById(id: Id, containerIds?: string[]): Reply<Vehicle> {
    return shows(['vehicles'], this.get<Vehicle>(`vehicle-by-id?${queryText({ id })}`, containerIds)).pipe(
      map(reply => ({ ...reply, data: this.asRegistered(reply.data) })),
    );
  }

  getStatistics(
    searchCriteria: SearchCriteria<VehicleStatisticsFilter>,
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Reply<VehicleDetails> {
    return shows(['fines', 'tolls'], this.post('vehicle-statistics', searchCriteria, containerIds, flags));
  }

  getTrafficLicenseInformation(vehicleId: Id, containerIds?: string[]): Reply<LicenseInformation> {
    return shows(
      ['vehicles'],
      this.get(`get-traffic-license-information?${queryText({ vehicleId })}`, containerIds),
    );
  }

  getRegistrationFees(containerIds?: string[]): Reply<FeesBreakdown[]> {
    return shows(['content'], asList(this.get('vehicles-registration-fees', containerIds)));
  }

  getTotalPaidTransactionsAmount(containerIds?: string[]): Reply<number> {
    return shows(['tolls'], this.get('transactions/total', containerIds));
  }

  getTotalUnpaidTransactionsAmount(containerIds?: string[]): Reply<number> {
    return shows(['tolls'], this.get('unpaid-transactions/total', containerIds));
  }

  getVehicleMake(containerIds?: string[]): Reply<Lookup[]> {
    return shows(['vehicles'], asList(this.get('vehicle/makes', containerIds)));
  }

  getOtherVehicleMake(containerIds?: string[]): Reply<Lookup[]> {
    return shows(['vehicles'], asList(this.get('vehicle/delegated-owners/makes', containerIds)));
  }

  getAllPlates(filter: FilterOnly<PlateFilter>, containerIds?: string[]): Reply<VehiclePlate[]> {
    return shows(['vehicles'], asList(this.post('vehicle/all/plates', filter, containerIds)));
  }

  getAllPlatesWithNotOwned(filter: FilterOnly<PlateFilter>, containerIds?: string[]): Reply<VehiclePlate[]> {
    return shows(['vehicles'], asList(this.post('vehicle/owned-and-not-owned/plates', filter, containerIds)));
  }

  getPlatesForReorder(
    searchCriteria: SearchCriteria<PlateFilter>,
    containerIds?: string[],
  ): Reply<Vehicle[]> {
    return shows(
      ['vehicles'],
      asList(this.post('vehicles/plates-for-reorder', searchCriteria, containerIds)),
    );
  }

  /** Takes the whole records of the vehicles whose place for the monthly caps changes. */
  reorder(vehicles: Vehicle[], containerIds?: string[]): Reply {
    return changes(['vehicles'], this.post('reorder-vehicles', vehicles, containerIds));
  }

  changeWallet(assignment: AssignWallet, containerIds?: string[]): Reply {
    return changes(
      ['vehicles'],
      this.post('vehicle/delegated-owners/wallet-change', assignment, containerIds),
    );
  }

  notOwnedWalletChange(assignment: AssignWalletNotOwnedVehicle, containerIds?: string[]): Reply {
    return changes(['vehicles'], this.post('vehicle/not-owned/wallet-change', assignment, containerIds));
  }

  removeOtherVehicle(vehicleId: Id, containerIds?: string[]): Reply {
    return changes(
      ['vehicles'],
      this.post('vehicle/delegated-owners/remove', { vehicleIds: [vehicleId] }, containerIds),
    );
  }

  removeExternalVehicle(removal: RemoveExternalVehicleDto, containerIds?: string[]): Reply {
    return changes(['vehicles'], this.post('vehicle/not-owned/delete', removal, containerIds));
  }

  /** Answers the owner's registered mobiles, one of which must confirm. */
  addOtherVehicle(plate: OtherVehicle, containerIds?: string[]): Reply<MobileNumbers> {
    return this.post('vehicle/delegated-owners/add/mobiles', plate, containerIds);
  }

  sendOTPOtherVehicle(identityIndicator: string, containerIds?: string[]): Reply {
    return this.post('vehicle/delegated-owners/add/send-otp', { identityIndicator }, containerIds);
  }

  verifyOTPOtherVehicles(verification: OtherVehicleVerifyOTP, containerIds?: string[]): Reply<Vehicle> {
    return changes(
      ['vehicles'],
      this.post('vehicle/delegated-owners/add/verify-otp', verification, containerIds),
    );
  }

  addExternalVehicle(plate: OtherVehicle, containerIds?: string[]): Reply {
    return changes(['vehicles'], this.post('vehicle/public-delegated-owners/add', plate, containerIds));
  }

  sendOTPTrafficNumber(
    trafficNumber: TrafficNumber,
    containerIds?: string[],
  ): Reply<TrafficNumberVerification> {
    return this.post('add-traffic-profile/send-otp', trafficNumber, containerIds);
  }

  verificationOTPTrafficNumber(verification: OTPTrafficNumber, containerIds?: string[]): Reply {
    return changes(
      ['vehicles', 'fines', 'tolls', 'profile'],
      this.post('add-traffic-profile/verify-otp', verification, containerIds),
    );
  }

  /** A vehicle whose registration was just paid may take some minutes until it shows. */
  private asRegistered(vehicle: Vehicle): Vehicle {
    return vehicle && !vehicle.isRegistered && this.memory.isMade(vehicleThing(vehicle.id))
      ? { ...vehicle, isRegistered: true }
      : vehicle;
  }
}
