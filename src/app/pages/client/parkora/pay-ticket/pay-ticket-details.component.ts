/*
 * Settles which vehicle is parked, which wallet pays and how long the ticket lasts, then sends the
 * purchase and leaves the ticket in the stepper for the status page. The vehicle comes from a
 * handover on entry or from the plate field, and both ways go through choose, which reads its
 * record. Records, wallets and plates load independently, so whichever of record and wallets
 * arrives later makes it possible to link a wallet, and the plate list is rebuilt after either of
 * its sources changes.
 */
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { sameId } from '@app/utilities/replies';
import { Component, type ElementRef, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map, switchMap } from 'rxjs';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { ExternalVehiclesPopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { Lookups } from '@app/enum/lookups.enum';
import { ParkingTypesEnum } from '@app/enum/parking-types.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { Lookup } from '@app/models/lookup.model';
import { PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { PlateFields, Vehicle, VehiclePlate } from '@app/models/vehicle.model';
import type { Wallet } from '@app/models/wallet.model';
import { BaseComponent } from '@app/pages/base.component';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { SharedModule } from '@app/shared.module';
import { listedPlate } from '@app/utilities/listed-plate';
import {
  asPlate,
  findPlate,
  isSamePlate,
  ownershipOf,
  plateIn,
  withListed,
  withPlate,
} from '@app/utilities/vehicles';
import { defaultWallet, walletOf } from '@app/utilities/wallets';
import { type ParkingDuration, parkingDurations } from './parking-durations';

/**
 * The id is missing when a plate was typed by hand; recordOf then has to find the vehicle by its
 * plate.
 */
type Plate = Partial<PlateFields> & { id?: Id };

const walletElement = 'pay-ticket-wallet-id';

/** Buys a parking ticket for any vehicle, paid by a toll wallet. */
@Component({
  selector: 'app-pay-ticket-details',
  templateUrl: './pay-ticket-details.component.html',
  styleUrl: './pay-ticket-details.component.scss',
  imports: [ExternalVehiclesPopupComponent, SharedModule, StepFrameComponent],
})
export class PayTicketDetailsComponent extends BaseComponent {
  private readonly lookups = inject(LookupService);
  private readonly walletService = inject(WalletService);
  private readonly vehicleService = inject(VehicleService);
  private readonly tickets = inject(TicketExtensionService);
  private readonly stepper = inject(StepperService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly pictures: Record<string, string> = {
    [ParkingTypesEnum.Standard]: 'assets/images/curbb.png',
    [ParkingTypesEnum.Premium]: 'assets/images/curbw.png',
  };
  /**
   * Undefined until an answer has come, which canPay tells apart from an empty list.
   */
  wallets?: Wallet[];
  walletsState: ListState = 'none';
  vheiclePlates?: VehiclePlate[];
  platesState: ListState = 'none';
  parkingTypes?: Lookup[];
  typesState: ListState = 'none';
  /** What names the chosen vehicle. */
  vehicleInfo?: Plate;
  /** Its record, once it is known. */
  vehicle?: Vehicle;
  selectedTypeCode?: string;
  selectedDuration?: ParkingDuration;
  isReadingVehicle = false;
  isLinkingWallet = false;
  isRequestSubmitted = false;
  /**
   * The vehicle whose link succeeded last. It outlasts a new entry, so a record that doesn't tell
   * of the wallet yet causes no second link.
   */
  private linked?: Id;
  /** Since the vehicle was chosen or the page entered. */
  private hasTriedToLink = false;

  @ViewChild('durationRow') private readonly durationRow?: ElementRef<HTMLElement>;

  get vehicleId(): Id | undefined {
    // The plate's own id serves while the record is still being read.
    return this.vehicle?.id ?? this.vehicleInfo?.id;
  }

  /** Pays for this vehicle. For other people's vehicles without a wallet that is the default one. */
  get assignedWallet(): Wallet | undefined {
    const { vehicle, wallets = [] } = this;
    const named = vehicle && walletOf(vehicle, wallets);
    // A vehicle with a token never falls back to the default, even if none of the loaded wallets
    // matches. An own vehicle without a wallet shows none until linkWallet has succeeded.
    const takesDefault = vehicle && !vehicle.fyndoWalletToken && !isOwn(vehicle);
    return named ?? (takesDefault ? defaultWallet(wallets) : undefined);
  }

  /** Nobody parks with an own vehicle for which no wallet pays. */
  private get needsWallet(): boolean {
    const { vehicle } = this;
    // A wallet named by code alone counts as well as one named by token. False while there is no
    // record.
    return !!vehicle && !vehicle.fyndoWalletToken && !vehicle.fyndoWalletCode && isOwn(vehicle);
  }

  get parkingDuration(): ParkingDuration[] {
    // Empty without a type or for an unknown one. Standard gives 1 to 7 hours for 2 to 14 dirhams
    // and 24 hours for 15; Premium gives 1 to 4 hours for 3 to 12.
    return parkingDurations[this.selectedTypeCode ?? ''] ?? [];
  }

  get canPay(): boolean {
    // Wallets hold up the payment only for an own vehicle that names none; for the others the
    // purchase can go ahead before the wallets are loaded.
    const isWaiting = this.isReadingVehicle || this.isLinkingWallet || (this.needsWallet && !this.wallets);
    return !!this.vehicleId && !!this.selectedDuration && !isWaiting;
  }

  override ngOnInit(): void {
    // Loaded once for the life of the page, unlike wallets and plates, which are read on each
    // entry.
    this.getParkingTypes();
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    // Must come before the loads below, since linkWallet runs when they answer and would otherwise
    // skip the vehicle after an earlier refusal.
    this.hasTriedToLink = false;
    const handedOver = this.stepper.take<Plate>(Steps.PayParkoraTicketVehicle);
    if (handedOver) {
      // With an id the handed-over object serves as the record until a fresh one is read; a typed
      // plate has no record to show yet. Without any handover the earlier choice stays.
      this.choose(handedOver, handedOver.id ? (handedOver as Vehicle) : undefined);
    }
    this.getWalletsAndPlates();
    super.ionViewWillEnter();
  }

  openTickets(): void {
    void this.navigation.navigateForward('/client/tickets');
  }

  addVehicle(): void {
    void this.router.navigate(['add-external-vehicles'], { relativeTo: this.route });
  }

  /** The field reports the old plate, too, when its list is closed without another choice. */
  vehicleplateChanged(plate: VehiclePlate): void {
    // The list may hold it in other words than its record.
    const listed = this.vehicleInfo && plateIn(this.vheiclePlates ?? [], this.vehicleInfo);
    // The listed entry itself, or a plate equal to the record's, means the old choice. Choosing it
    // again would read the record anew and permit another try to link. Without a record any report
    // counts as a choice.
    if (!this.vehicle || (plate !== listed && !isSamePlate(plate, this.vehicle))) {
      this.choose(plate);
    }
  }

  selectTicketType(code: string): void {
    this.durationRow?.nativeElement.scrollTo({ left: 0 });
    this.selectedTypeCode = code;
    // A kept duration might not exist for the new type, or have another price: 24 hours are
    // offered for Standard only.
    this.selectedDuration = undefined;
    // With large letters the durations come below the edge of the screen.
    requestAnimationFrame(() =>
      this.durationRow?.nativeElement.scrollIntoView({ behavior: 'smooth', block: 'nearest' }),
    );
  }

  pay(): void {
    const { vehicleId, selectedTypeCode, selectedDuration } = this;
    // Checked here too, so that a second call does nothing once the duration has been cleared. The
    // type is tested besides because canPay doesn't look at it.
    if (!this.canPay || !vehicleId || !selectedTypeCode || !selectedDuration) {
      return;
    }
    // Carries the period but not the forecast amount.
    const order = {
      parkingPeriod: selectedDuration.period,
      parkingZoneType: selectedTypeCode,
      sectorCode: '' as const,
      vehicleId,
    };
    this.send('isRequestSubmitted', () => this.tickets.purchase(order, ['payTicketDetails']), {
      done: () => {
        if (!this.isShown) {
          void this.messages.showSuccessToast('payTicket.ticketPaid');
        }
      },
      steer: ticket => {
        // A successful purchase may come without data; the status page still finds a record under
        // this key. It is set before the navigation because that page reads it while it is made.
        this.stepper.set(Steps.PurchaseTicketHistory, ticket ?? new PurchaseTicketHistory());
        // No way leads back to a page that would buy the same once more. Ionic may keep it, as the first of its stack.
        this.selectedDuration = undefined;
        void this.router.navigate(['pay-ticket-status'], { relativeTo: this.route, replaceUrl: true });
      },
    });
  }

  /** `record` shows until there is a fresh one. */
  private choose(plate: Plate, record?: Vehicle): void {
    this.vehicleInfo = plate;
    this.vehicle = record;
    this.hasTriedToLink = false;
    // Belongs to this one choice. The first reading holds up the payment; later readings of the
    // same vehicle replace the record without doing so.
    let isKnown = false;
    this.load(
      'vehicle',
      () => {
        this.isReadingVehicle = !isKnown;
        return this.recordOf(plate);
      },
      vehicle => {
        isKnown = true;
        // Values of the record shown so far win over those of the plate where both have them.
        this.vehicle = withListed(vehicle, { ...plate, ...this.vehicle });
        // The plates may have arrived before the record, so the list is built again with the
        // chosen plate in it.
        this.showPlates(this.vheiclePlates);
        this.linkWallet();
      },
      { ended: () => (this.isReadingVehicle = false) },
    );
  }

  private recordOf(plate: Plate): Reply<Vehicle> {
    // An id leads straight to the record. Otherwise the plate list may supply one, and the call
    // repeats itself once with it; a plate that has no id there either is searched for among the
    // records.
    if (plate.id) {
      return this.vehicleService.getById(plate.id, [walletElement]);
    }
    return listedPlate(filter => this.vehicleService.getAllPlatesWithNotOwned(filter), plate).pipe(
      switchMap(listed => (listed?.id ? this.recordOf(listed) : this.searchRecord(plate))),
    );
  }

  /** Of a vehicle that is listed without its id. */
  private searchRecord(plate: Plate): Reply<Vehicle> {
    return this.vehicleService.getOwnedNotOwnedVehicles(SearchCriteria.all(), [walletElement]).pipe(
      map(reply => {
        // No match becomes an unsuccessful reply, so data is undefined only where isSuccess is
        // false.
        const vehicle = reply.isSuccess ? findPlate(reply.data.items, plate) : undefined;
        return { ...reply, isSuccess: !!vehicle, data: vehicle as Vehicle };
      }),
    );
  }

  /**
   * Types without an entry in parkingDurations are dropped, as no duration could be offered for
   * them.
   */
  private getParkingTypes(): void {
    this.load(
      'types',
      () => {
        this.typesState = 'loading';
        return this.lookups.searchItemsByCode(Lookups.ParkingTypes, true);
      },
      types => (this.parkingTypes = types.filter(({ code }) => parkingDurations[code])),
      { isFailureShown: () => true, ended: how => (this.typesState = stateAfter(how)) },
    );
  }

  private getWalletsAndPlates(): void {
    this.load(
      'wallets',
      () => {
        this.walletsState = 'loading';
        return this.walletService.getAll([walletElement]);
      },
      wallets => {
        this.wallets = wallets;
        // The record may have come first and found no wallets to link, so the link is tried from
        // here as well.
        this.linkWallet();
      },
      { isFailureShown: () => !!this.vehicleId, ended: how => (this.walletsState = stateAfter(how)) },
    );
    this.getPlates();
  }

  getPlates(): void {
    this.load(
      'plates',
      () => {
        this.platesState = 'loading';
        return this.vehicleService.getAllPlatesWithNotOwned({ searchFilters: {} });
      },
      plates => this.showPlates(plates),
      { ended: how => (this.platesState = stateAfter(how)) },
    );
  }

  /**
   * Called both when plates arrive and when a record does. The default covers a record that comes
   * before the first plates, when the list consists of the chosen plate alone.
   */
  private showPlates(plates: VehiclePlate[] = []): void {
    // As it was chosen: its record may word the plate differently.
    this.vheiclePlates = this.vehicle ? withPlate(plates, asPlate(this.vehicleInfo as VehiclePlate)) : plates;
  }

  /** An own vehicle without a wallet gets the default one. */
  private linkWallet(): void {
    const { vehicle } = this;
    // Undefined when no wallets are loaded yet; the call that follows their arrival then does the
    // work.
    const wallet = defaultWallet(this.wallets ?? []);
    // Once only: the vehicle is read anew after each try, and may tell of the wallet later.
    if (wallet && vehicle && this.needsWallet && !this.hasTriedToLink && !sameId(vehicle.id, this.linked)) {
      const assignment = { vehicleIds: [vehicle.id], walletToken: wallet.token };
      const call = this.walletService.assignToVehicle(assignment, [walletElement]);
      this.hasTriedToLink = this.send('isLinkingWallet', call, {
        done: () => {
          // Both are noted without waiting for a fresh record: the token written into the present
          // one ends needsWallet and lets assignedWallet find the wallet at once.
          this.linked = vehicle.id;
          vehicle.fyndoWalletToken = wallet.token;
        },
      });
    }
  }
}

/** The back end lets only these be linked to a wallet here. */
function isOwn(vehicle: Vehicle): boolean {
  // The outcome decides between linking a wallet to the vehicle and merely paying with the default
  // one.
  return ownershipOf(vehicle).walletChange === 'assignToVehicle';
}
