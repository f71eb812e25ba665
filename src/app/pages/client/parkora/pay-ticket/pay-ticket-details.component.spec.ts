/*
 * Runs the payment page's class without its template against stubbed services, and checks which
 * vehicle id and wallet it settles on, when it links the default wallet and when it sends a
 * purchase. Each test opens the page through enter, which puts the handed-over vehicle into the
 * stepper first. The vehicles, the refusal flag and the two spies are shared by the tests, so they
 * are set anew or cleared before each one.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { of, Subject } from 'rxjs';
import { ParkingTypesEnum } from '@app/enum/parking-types.enum';
import { Steps } from '@app/enum/steps.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { pageProviders } from '@app/pages/page-providers';
import { changes, shows } from '@app/services/calls/news';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { LookupService } from '@app/services/lookup.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { PayTicketDetailsComponent } from './pay-ticket-details.component';

/**
 * Apart from the source, the plates are equal, so a lookup that ignored the source would settle on
 * the wrong id.
 */
const plate = (lookupPlateSourceCode: string) =>
  ({ lookupPlateSourceCode, platePrefix: '3', plateNumber: '20871' }) as Vehicle & VehiclePlate;
/**
 * The default wallet stands second: code that simply took the first one would show Work where Main
 * is expected.
 */
const wallets = [
  { token: 'work', code: '12', name: 'Work', isActive: true },
  { token: 'main', code: '11', name: 'Main', isActive: true, defaultAccount: true },
] as Wallet[];

describe('the vehicle that parking is paid for', () => {
  let vehicles: Vehicle[];
  let isLinkRefused: boolean;
  // The flag is read at the time of the call, so a test can have one link refused and the next one
  // accepted.
  const assignToVehicle = vi.fn(() => changes(['vehicles'], of({ isSuccess: !isLinkRefused, data: null })));
  const purchase = vi.fn(() => of({ isSuccess: true, data: null }));

  beforeEach(() => {
    isLinkRefused = false;
    purchase.mockClear();
    assignToVehicle.mockClear();
    // The same number and prefix everywhere.
    vehicles = [
      { ...plate('AJMAN'), id: 1, fyndoWalletToken: 'work' },
      { ...plate('DUBAI'), id: 2 },
      { ...plate('ABU_DHABI'), id: 3, isExternalVehicle: true, plateKind: 'Private car' },
      { ...plate('SHARJAH'), id: 4, fyndoWalletCode: '12' },
    ];
    const reply = <T>(data: T) => of({ isSuccess: true, data });
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: ActivatedRoute, useValue: {} },
        { provide: Router, useValue: { navigate: () => undefined } },
        { provide: MessagesService, useValue: { showApiError: () => undefined } },
        { provide: TicketExtensionService, useValue: { purchase } },
        { provide: LookupService, useValue: {} },
        { provide: WalletService, useValue: { getAll: () => reply(wallets), assignToVehicle } },
        {
          provide: VehicleService,
          useValue: {
            // Tagged with the same 'vehicles' key as the link above, which ties the reading of a
            // record to changes of vehicles.
            getById: (id: number) => shows(['vehicles'], reply(vehicles.find(vehicle => vehicle.id === id))),
            getOwnedNotOwnedVehicles: () => reply({ items: vehicles, totalCount: vehicles.length }),
            // Lists one plate only. The others must be added to the field's list by the page, and
            // a plate without an id, such as ABU_DHABI, must be found through the search over all
            // vehicles.
            getAllPlatesWithNotOwned: () => reply([{ ...plate('AJMAN'), id: 1 }]),
          },
        },
      ],
    });
  });

  // The handover must be set before the page is entered, because entering takes it. ngOnInit isn't
  // called, so no parking types are loaded here.
  function enter(handedOver?: object): PayTicketDetailsComponent {
    TestBed.inject(StepperService).set(Steps.PayParkoraTicketVehicle, handedOver);
    const page = TestBed.runInInjectionContext(() => new PayTicketDetailsComponent());
    page.ionViewWillEnter();
    return page;
  }

  // The columns are the handed-over vehicle, what the field reports afterwards, the expected id
  // and wallet, and the ids that get linked. The vehicles are wrapped in functions because the
  // table is built before beforeEach fills the array.
  it.each([
    ['a card', () => vehicles[0], undefined, 1, 'Work', []],
    ['the card of an own vehicle without a wallet', () => vehicles[1], undefined, 2, 'Main', [2]],
    [
      'the card of an own vehicle that names its wallet by code alone',
      () => vehicles[3],
      undefined,
      4,
      'Work',
      [],
    ],
    ["the card of somebody else's vehicle", () => vehicles[2], undefined, 3, 'Main', []],
    ['a typed plate', () => ({ ...plate('ABU_DHABI'), plateKindName: 'Private' }), undefined, 3, 'Main', []],
    ['the field', () => undefined, { ...plate('DUBAI'), id: 2 }, 2, 'Main', [2]],
    ['a plate without an id in the field', () => vehicles[0], plate('ABU_DHABI'), 3, 'Main', []],
  ])('named by %s, has its own id and wallet', (_, handedOver, chosen, id, wallet, linked) => {
    const page = enter(handedOver());
    if (chosen) {
      page.vehicleplateChanged(chosen);
    }
    expect([page.vehicleId, page.assignedWallet?.name]).toEqual([id, wallet]);
    // An empty list demands that no link was tried at all; [2] demands exactly one call, for
    // vehicle 2 with the default wallet.
    expect(assignToVehicle.mock.calls).toEqual(
      linked.map(vehicleId => [{ vehicleIds: [vehicleId], walletToken: 'main' }, expect.anything()]),
    );
    // The field can show it.
    const { lookupPlateSourceCode: source } = vehicles[id - 1];
    // Exactly one entry: the chosen plate must neither be missing nor stand twice when the list
    // already has it, as with AJMAN. The ids run from 1 in the order of the array, hence id - 1.
    expect(page.vheiclePlates?.filter(plate => plate.lookupPlateSourceCode === source)).toHaveLength(1);
  });

  it('shows no wallet after a refused link, and tries again only at the next entry', () => {
    vi.useFakeTimers();
    isLinkRefused = true;
    const page = enter(vehicles[1]);
    // A retry put off by a timer would show up as a second call within this minute.
    vi.advanceTimersByTime(60_000);
    vi.useRealTimers();
    expect(page.assignedWallet).toBeUndefined();
    expect(assignToVehicle).toHaveBeenCalledTimes(1);
    isLinkRefused = false;
    // No new handover is needed: the vehicle is kept, and the wallets loaded on entry set off the
    // second try.
    page.ionViewWillEnter();
    expect(page.assignedWallet?.name).toBe('Main');
  });

  it('is paid for only when a wallet is linked', () => {
    const answer = new Subject<ReplyEnvelope<Wallet[]>>();
    // Holds the wallets back, so that an own vehicle without a wallet meets a page that doesn't
    // know them yet.
    vi.spyOn(TestBed.inject(WalletService), 'getAll').mockReturnValue(answer);
    const page = enter(vehicles[1]);
    page.selectTicketType(ParkingTypesEnum.Standard);
    [page.selectedDuration] = page.parkingDuration;
    page.pay();
    expect(purchase).not.toHaveBeenCalled();
    // The answer arrives synchronously and links the wallet before the next line pays.
    answer.next({ isSuccess: true, data: wallets });
    page.pay();
    expect(purchase).toHaveBeenCalledTimes(1);
  });

  it('gets another ticket only after another choice', () => {
    const page = enter(vehicles[0]);
    page.selectTicketType(ParkingTypesEnum.Standard);
    [page.selectedDuration] = page.parkingDuration;
    page.pay();
    // The first purchase has cleared the selected duration, so this call returns early.
    page.pay();
    expect(purchase).toHaveBeenCalledTimes(1);
  });

  it('stays the one chosen by hand when the page is entered again', () => {
    const page = enter(vehicles[0]);
    page.vehicleplateChanged({ ...plate('DUBAI'), id: 2 });
    // A handover that was used a second time would bring back vehicle 1.
    page.ionViewWillEnter();
    expect(page.vehicleId).toBe(2);
  });
});
