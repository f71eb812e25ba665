import { Injectable } from '@angular/core';
import { map, type Observable, of } from 'rxjs';
import type { ParkraFinesCheckout, ParkraStats } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type {
  PDMFilter,
  PurchaseTicketDto,
  PurchaseTicketHistory,
  PurchaseTicketReply,
  TicketFilter,
} from '@app/models/parking-ticket.model';
import type { PaymentCheckout } from '@app/models/payment.model';
import type {
  NamedPermit,
  NewPermit,
  ParkoraCreditPayment,
  Permit,
  PermitAddressAmendment,
  PermitChargeVM,
  PermitDocument,
  PermitFiles,
  PermitFilter,
  PermitRenewal,
  PermitRequest,
  PermitVehicleAmendment,
  ResidentialProperty,
  ResidentialPropertyVM,
  ValidatePermit,
  VillaVisitorDto,
} from '@app/models/permit.model';
import type { Paged } from '@app/models/reply-envelope.model';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import { changes, shows } from '@app/services/calls/news';
import { queryText } from '@app/utilities/query-text';
import { asList, asPage, ServiceBase, type Reply } from './service-base';

/** The parking back end: permits, tickets, the payment of fines, and villa visitors. */
@Injectable({ providedIn: 'root' })
export class ParkoraService extends ServiceBase {
  searchPermits(searchCriteria: SearchCriteria<PermitFilter>, containerIds?: string[]): Reply<Paged<Permit>> {
    return shows(['permits'], asPage(this.post('parkora/permits', searchCriteria, containerIds)));
  }

  getPermitByNumber(permitNumber: string, containerIds?: string[]): Reply<Permit> {
    return shows(['permits'], this.get(`parkora/permit?${queryText({ permitNumber })}`, containerIds));
  }

  /**
   * For `orFound`: names the permit, read anew, if a change without an answer shows in it. What it has shown before proves
   * nothing, such as the home that it had already.
   */
  findChanged(before: Permit, isMade: (permit: Permit) => boolean): Observable<NamedPermit | undefined> {
    const { permitNum: permitNumber } = before;
    return isMade(before)
      ? of(undefined)
      : this.getPermitByNumber(permitNumber).pipe(
          map(({ data }) => (isMade(data) ? { permitNumber } : undefined)),
        );
  }

  getResidentialProperties(
    filter: ResidentialProperty,
    containerIds?: string[],
  ): Reply<ResidentialPropertyVM[]> {
    return asList(this.get(`parkora/getResidentialProperties/${this.filterToQuery(filter)}`, containerIds));
  }

  validatePermit(permit: ValidatePermit, containerIds?: string[]): Reply<PermitChargeVM> {
    return shows(['permits', 'fines'], this.post('parkora/permit/validate', permit, containerIds));
  }

  createPermit(request: PermitRequest, containerIds?: string[]): Reply<NewPermit> {
    return this.post('parkora/permit', request, containerIds);
  }

  payByCredit(payment: ParkoraCreditPayment, containerIds?: string[]): Reply<PaymentCheckout> {
    return this.post('parkora/permit/payment-checkout', payment, containerIds);
  }

  permitRenew(renewal: PermitRenewal, containerIds?: string[]): Reply {
    return this.post('parkora/permit/renew', renewal, containerIds);
  }

  permitRenewByCredit(payment: ParkoraCreditPayment, containerIds?: string[]): Reply<PaymentCheckout> {
    return this.post('parkora/permit/renew/payment-checkout', payment, containerIds);
  }

  editPermitVehicle(amendment: PermitVehicleAmendment, containerIds?: string[]): Reply<NamedPermit> {
    return changes(['permits', 'vehicles'], this.post('parkora/permit/ammend', amendment, containerIds));
  }

  editPermitAddress(amendment: PermitAddressAmendment, containerIds?: string[]): Reply<NamedPermit> {
    return changes(['permits', 'vehicles'], this.post('parkora/permit/ammend', amendment, containerIds));
  }

  uploadFiles(files: PermitFiles, containerIds?: string[]): Reply {
    return changes(['permits'], this.post('parkora/permit/attachments', files, containerIds));
  }

  downloadPDF(permitNumber: string, containerIds?: string[]): Reply<PermitDocument> {
    return this.get(`parkora/permit/download?${queryText({ permitNumber })}`, containerIds);
  }

  /** Buys a ticket, or asks first whether one is wanted although parking is free. */
  purchaseVirtualPermit(ticket: PurchaseTicketDto, containerIds?: string[]): Reply<PurchaseTicketReply> {
    return changes(
      ['parking', 'wallets'],
      this.post('parkora/purchase-virtual-permit', ticket, containerIds),
    );
  }

  getVirtualPermitTransactions(
    filter: TicketFilter,
    containerIds?: string[],
  ): Reply<PurchaseTicketHistory[]> {
    return shows(
      ['parking'],
      asList(this.post('parkora/get-virtual-permit-transactions', filter, containerIds)),
    );
  }

  /** Tickets paid with rechargeable parking cards. */
  getVirtualPermitPdmTransactions(
    filter: PDMFilter,
    containerIds?: string[],
  ): Reply<PurchaseTicketHistory[]> {
    return shows(
      ['parking'],
      asList(this.post('parkora/get-virtual-permit-pdm-transactions', filter, containerIds)),
    );
  }

  getLastParkoraTransaction(
    vehicleId: Id,
    containerIds?: string[],
  ): Reply<PurchaseTicketHistory | null | undefined> {
    const query = queryText({ VehicleId: vehicleId });
    return shows(['parking'], this.post(`parkora/get-last-parkora-transaction?${query}`, null, containerIds));
  }

  getVillaSectors(containerIds?: string[]): Reply<string[]> {
    return asList(this.get('parkora/get-sectors', containerIds));
  }

  checkoutParkraFines(fines: ParkraFinesCheckout, containerIds?: string[]): Reply<PaymentCheckout> {
    return this.post('parkora/fine/payment-checkout', fines, containerIds);
  }

  /** The one reply without an envelope. */
  getStats(searchCriteria: SearchCriteria, containerIds?: string[]): Observable<ParkraStats | null> {
    return shows(
      ['fines'],
      this.apiHelper.post(`${this.apiUrl}parkora/fine/stats`, searchCriteria, null, containerIds),
    );
  }

  /** Answers mobile numbers. */
  getVillaVisitors(permitNumber: string, containerIds?: string[]): Reply<string[]> {
    return shows(
      ['visitors'],
      asList(this.get(`permits/get-permit-mobiles?${queryText({ permitNumber })}`, containerIds)),
    );
  }

  addVillaVisitor(visitor: VillaVisitorDto, containerIds?: string[]): Reply {
    return changes(['visitors'], this.post('permits/add-villa-vistor-mobile', visitor, containerIds));
  }

  removeVillaVisitor(visitor: VillaVisitorDto, containerIds?: string[]): Reply {
    return changes(['visitors'], this.post('permits/delete-villa-vistor-mobile', visitor, containerIds));
  }
}
