import {
  booleanAttribute,
  Component,
  DestroyRef,
  inject,
  Input,
  type OnChanges,
  type SimpleChanges,
} from '@angular/core';
import { VehicleLinks } from '@app/components/vehicle/vehicle-links';
import { PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { BackEndCalls } from '@app/services/calls/back-end-calls';
import { TicketExtensionService } from '@app/services/core/ticket-extension.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { Countdown } from '@app/utilities/countdown';
import { readDate } from '@app/utilities/dates';
import { sameId } from '@app/utilities/replies';
import { vehicleName } from '@app/utilities/vehicles';

const lastMinutesSeconds = 1800;

/** The parking part of a vehicle's card: permits, paying, and the running ticket with its extension by an hour. */
@Component({
  selector: 'app-parking-box',
  templateUrl: './parking-box.component.html',
  styleUrl: './parking-box.component.scss',
  imports: [SharedModule],
})
export class ParkingBoxComponent implements OnChanges {
  private readonly parkora = inject(ParkoraService);
  private readonly extensions = inject(TicketExtensionService);
  private readonly countdown = new Countdown(inject(DestroyRef));
  private readonly calls = new BackEndCalls(this);
  protected readonly links = inject(VehicleLinks);

  @Input({ required: true }) vehicle!: Vehicle;
  /** Without it there is no countdown. */
  @Input({ transform: booleanAttribute }) looksUpTicket = false;
  @Input({ transform: booleanAttribute }) offersPermits = true;
  /** Offers to pay for parking beside a running ticket, too. */
  @Input({ transform: booleanAttribute }) alwaysOffersParking = false;

  ticketHistory = new PurchaseTicketHistory();
  /** From the tap to the end of the purchase, questions included. */
  isRenewRequestSent = false;
  isLookingUp = false;
  /** Whether a ticket is running. Nobody shall pay twice for the same time. */
  ticketState: 'unknown' | 'failed' | 'known' = 'unknown';

  get name(): string {
    return vehicleName(this.vehicle);
  }

  get boxId(): string {
    return `parkoraBoxId-${this.vehicle.id}`;
  }

  get expiryCounter(): number {
    return this.countdown.left;
  }

  get enableRenewTicket(): boolean {
    return this.expiryCounter > 0;
  }

  get canPay(): boolean {
    return (
      !!this.vehicle.id && (!this.looksUpTicket || this.enableRenewTicket || this.ticketState === 'known')
    );
  }

  get timerClass(): 'blue-time' | 'red-time' {
    return this.expiryCounter > lastMinutesSeconds ? 'blue-time' : 'red-time';
  }

  ngOnChanges({ vehicle }: SimpleChanges): void {
    if (vehicle && !sameId(vehicle.previousValue?.id, this.vehicle.id)) {
      this.calls.drop('ticket');
      this.countdown.stop();
      this.countdown.left = 0;
      this.ticketHistory = new PurchaseTicketHistory();
      this.ticketState = 'unknown';
      this.getLastParkoraTransaction();
    }
  }

  /** Just after a purchase its ticket may still be on its way here: whoever taps waits for it. */
  async payForParking(): Promise<void> {
    const { vehicle } = this;
    const wasRunning = this.enableRenewTicket;
    this.isLookingUp = true;
    await this.calls.readsEnded();
    this.isLookingUp = false;
    const isStillMeant = sameId(vehicle.id, this.vehicle.id) && this.calls.isShown();
    if (isStillMeant && (wasRunning || !this.enableRenewTicket)) {
      void this.links.open('parking', vehicle);
    }
  }

  renewTicket(): void {
    const { id: vehicleId } = this.vehicle;
    const call = this.extensions.extend({
      ticket: this.ticketHistory,
      vehicleId,
      containerIds: [this.boxId],
      expired: () => this.getLastParkoraTransaction(),
    });
    this.calls.send('isRenewRequestSent', call, {
      done: ticket => {
        this.extensions.showExtended(ticket);
        // The box may show another vehicle by now.
        if (sameId(vehicleId, this.vehicle.id)) {
          this.showTicket(ticket);
        }
      },
      refused: reply => this.extensions.showRefused(reply),
    });
  }

  private getLastParkoraTransaction(): void {
    const { id } = this.vehicle;
    if (this.looksUpTicket && id) {
      this.calls.load(
        'ticket',
        this.parkora.getLastParkoraTransaction(id, [this.boxId]),
        ticket => this.showTicket(ticket),
        {
          isFailureShown: () => this.ticketState !== 'known' && !this.enableRenewTicket,
          ended: how => {
            // What was known stays so when it can't be read anew.
            if (this.ticketState !== 'known' && how !== 'dropped') {
              this.ticketState = how === 'done' ? 'known' : 'failed';
            }
          },
        },
      );
    }
  }

  /** An expired ticket, or none, changes nothing: what is counted down runs out by itself. */
  private showTicket(ticket?: PurchaseTicketHistory | null): void {
    const end = readDate(ticket?.expiryTime);
    if (ticket && end && end > new Date()) {
      // The reply to a purchase may leave out the zone.
      this.ticketHistory = { ...this.ticketHistory, ...ticket };
      this.countdown.start(end);
    }
  }
}
