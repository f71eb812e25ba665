import { Component, inject, ViewChild } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { ExternalVehiclesPopupComponent } from '@app/components/vehicle-field/vehicle-popups.component';
import { Steps } from '@app/enum/steps.enum';
import type { PDMFilter, TicketFilter } from '@app/models/parking-ticket.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { VehiclePlate } from '@app/models/vehicle.model';
import type { WalletCard } from '@app/models/wallet-card.model';
import { FilterPage } from '@app/pages/filter-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletCardService } from '@app/services/wallet-card.service';
import { SharedModule } from '@app/shared.module';
import { readDate, yesterdayAndToday } from '@app/utilities/dates';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { RechargeableTicketsTabComponent } from './tabs/rechargeable-tickets-tab.component';
import { SmsTicketsTabComponent } from './tabs/sms-tickets-tab.component';

export type TicketsView = 'SMSTickets' | 'RechargeableCardTickets';

const dayMs = 24 * 3_600_000;
const longestSearchDays = 30;

/** The parking tickets of yesterday and today. No button opens the second view, that of the parking cards. */
@Component({
  selector: 'app-tickets',
  templateUrl: './tickets.page.html',
  imports: [
    DateFieldComponent,
    ExternalVehiclesPopupComponent,
    RechargeableTicketsTabComponent,
    SharedModule,
    SmsTicketsTabComponent,
  ],
})
export class TicketsPage extends FilterPage {
  private readonly vehicleService = inject(VehicleService);
  private readonly cardService = inject(WalletCardService);
  private readonly messages = inject(MessagesService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  statusCode: TicketsView = 'SMSTickets';
  vheiclePlates?: VehiclePlate[];
  platesState: ListState = 'none';
  wallets: WalletCard[] = [];
  readonly maxDate = new Date();

  @ViewChild(SmsTicketsTabComponent, { static: true }) readonly ticketTab!: SmsTicketsTabComponent;
  @ViewChild(RechargeableTicketsTabComponent, { static: true })
  readonly cardTab!: RechargeableTicketsTabComponent;

  get isTicketView(): boolean {
    return this.statusCode === 'SMSTickets';
  }

  override ngOnInit(): void {
    const allCards = Object.assign(new SearchCriteria(), { pageSize: 100 });
    this.load('cards', this.cardService.searchWalletCards(allCards), ({ items }) => {
      this.wallets = items;
      this.initCardFilter();
      this.cardTab.search();
    });
    super.ngOnInit();
  }

  override ionViewWillEnter(): void {
    this.getPlates();
    this.initTicketFilter();
    this.initCardFilter();
    this.search();
    super.ionViewWillEnter();
  }

  override refresh(event: RefresherCustomEvent): void {
    (this.isTicketView ? this.ticketTab : this.cardTab).refresh(event);
  }

  search(): void {
    if (!this.isTicketView) {
      const filters = this.cardTab.filter.searchFilters;
      if (daysOf(filters) > longestSearchDays) {
        void this.messages.showErrorToast('tickets.searchDate');
        return;
      }
      if (!filters.cardNumbers.length) {
        filters.cardNumbers = this.allCardNumbers;
      }
      this.cardTab.search();
    }
    this.closeFilters();
    this.ticketTab.search();
  }

  reset(): void {
    if (this.isTicketView) {
      this.initTicketFilter();
    } else {
      this.initCardFilter();
    }
    this.search();
  }

  filterByPlate(plate: VehiclePlate): void {
    this.ticketTab.plate = plate;
    this.ticketTab.filter.searchFilters.vehicleId = plate.id;
  }

  cardName({ arabicCardName, englishCardName }: WalletCard): string {
    return nameByLanguage(this.currentLanguage, arabicCardName, englishCardName);
  }

  payTicket(): void {
    this.stepper.set(Steps.PayParkoraTicketVehicle);
    void this.router.navigate(['pay-ticket-details'], { relativeTo: this.route });
  }

  getPlates(): void {
    this.load(
      'plates',
      () => {
        this.platesState = 'loading';
        return this.vehicleService.getAllPlatesWithNotOwned({
          searchFilters: { isExactSearchEnabled: false },
        });
      },
      plates => (this.vheiclePlates = plates),
      { ended: how => (this.platesState = stateAfter(how)) },
    );
  }

  private get allCardNumbers(): string[] {
    return this.wallets.map(({ cardNumber }) => cardNumber);
  }

  private initTicketFilter(): void {
    this.ticketTab.plate = undefined;
    this.ticketTab.usualFilters = yesterdayAndToday();
    this.ticketTab.filter = new SearchCriteria<TicketFilter>(yesterdayAndToday());
  }

  private initCardFilter(): void {
    const now = Date.now();
    this.cardTab.filter = new SearchCriteria<PDMFilter>({
      cardNumbers: this.allCardNumbers,
      dateFrom: new Date(now - longestSearchDays * dayMs).toISOString(),
      dateTo: new Date(now).toISOString(),
    });
  }
}

/** Whole ones; none without both dates. */
function daysOf({ dateFrom, dateTo }: PDMFilter): number {
  const [start, end] = [readDate(dateFrom), readDate(dateTo)];
  return start && end ? Math.floor((end.getTime() - start.getTime()) / dayMs) : 0;
}
