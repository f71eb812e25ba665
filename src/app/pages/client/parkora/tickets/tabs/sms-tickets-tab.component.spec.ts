import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import type { PurchaseTicketHistory, TicketFilter } from '@app/models/parking-ticket.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import { pageProviders } from '@app/pages/page-providers';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { ParkoraService } from '@app/services/parkora.service';
import { succeeded } from '@app/utilities/replies';
import { SmsTicketsTabComponent } from './sms-tickets-tab.component';

const ticket = (ticketNo: string, plateNumber: string, source?: string, kind?: string) =>
  ({
    ticketNo,
    vehicleInfo: {
      id: +ticketNo,
      platePrefix: 'T',
      plateNumber,
      plateSource: source ? { code: source } : null,
      plateKind: kind ? { name: kind } : null,
    },
  }) as PurchaseTicketHistory;

describe('SmsTicketsTabComponent', () => {
  const getVirtualPermitTransactions = vi.fn((_: TicketFilter) => of(succeeded<PurchaseTicketHistory[]>([])));
  let tab: SmsTicketsTabComponent;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: TicketExtensionService, useValue: {} },
        { provide: ParkoraService, useValue: { getVirtualPermitTransactions } },
      ],
    });
    tab = TestBed.runInInjectionContext(() => new SmsTicketsTabComponent());
  });

  const shown = () => tab.entities?.map(({ ticketNo }) => ticketNo);

  const plate = (plateKindName: string) =>
    ({
      platePrefix: 'T',
      plateNumber: '9902',
      lookupPlateSourceCode: 'DUBAI',
      plateKindName,
    }) as VehiclePlate;

  it.each([
    ['of its number and emirate', [ticket('1', '9902', 'DUBAI'), ticket('2', '9902', 'AJMAN')], ['1']],
    [
      'that have ended, or word its kind differently',
      [ticket('1', '9902'), ticket('2', '9902', 'DUBAI', 'Private plate')],
      ['1', '2'],
    ],
    [
      'but not those of a motorcycle with the same number',
      [ticket('1', '9902', 'DUBAI', 'Motorcycle')],
      [],
      [plate('Motorcycle')],
    ],
  ])('finds the tickets of a plate without an id: those %s', (_, tickets, expected, others = []) => {
    getVirtualPermitTransactions.mockReturnValue(of(succeeded([ticket('3', '1', 'DUBAI'), ...tickets])));
    tab.search();
    tab.plate = plate('Private');
    tab.plates = [...others, plate('Private')];
    tab.onLoad();
    // Nobody has searched for it yet.
    expect([shown(), tab.isFiltered]).toEqual([['3', ...tickets.map(({ ticketNo }) => ticketNo)], false]);
    tab.search();
    expect([shown(), tab.isFiltered]).toEqual([expected, true]);
  });

  it('leaves out a number that was erased', () => {
    tab.filter.searchFilters = { vehicleId: 7, ticketNumber: '' };
    tab.search();
    expect(getVirtualPermitTransactions).toHaveBeenLastCalledWith({ vehicleId: 7 });
  });
});
