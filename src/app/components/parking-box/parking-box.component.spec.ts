import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { defer, EMPTY, Subject } from 'rxjs';
import { VehicleLinks } from '@app/components/vehicle/vehicle-links';
import type { PurchaseTicketHistory } from '@app/models/parking-ticket.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { changed, shows } from '@app/services/calls/news';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { ParkoraService } from '@app/services/parkora.service';
import { ParkingBoxComponent } from './parking-box.component';

describe('ParkingBoxComponent', () => {
  it('shows nothing of the vehicle that it showed before, and sells no ticket on a guess', async () => {
    const tickets: Record<string, Subject<ReplyEnvelope<PurchaseTicketHistory>>> = {
      1: new Subject(),
      2: new Subject(),
    };
    const open = vi.fn();
    const running = {
      isSuccess: true,
      data: { expiryTime: new Date(Date.now() + 2_400_000).toISOString() },
    } as ReplyEnvelope<PurchaseTicketHistory>;
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AuthenticationService, useValue: { signedOut: EMPTY } },
        { provide: MessagesService, useValue: {} },
        {
          provide: ParkoraService,
          useValue: {
            getLastParkoraTransaction: (id: number) =>
              shows(
                ['parking'],
                defer(() => tickets[id]),
              ),
          },
        },
        { provide: VehicleLinks, useValue: { open } },
      ],
    });
    const fixture = TestBed.createComponent(ParkingBoxComponent);
    const show = (id?: number) => {
      fixture.componentRef.setInput('vehicle', { id } as Vehicle);
      fixture.detectChanges();
    };
    fixture.componentRef.setInput('looksUpTicket', true);
    const box = fixture.componentInstance;

    show(1);
    show(2);
    tickets[1].next(running);
    expect(box.enableRenewTicket).toBe(false);

    tickets[2].next(running);
    expect([box.enableRenewTicket, box.timerClass]).toEqual([true, 'blue-time']);
    show(undefined);
    expect(box.enableRenewTicket).toBe(false);

    // Nobody knows whether a ticket runs: none is sold.
    tickets[3] = new Subject();
    show(3);
    const payButton = () => fixture.nativeElement.querySelector('.box > ion-button') as HTMLIonButtonElement;
    expect(payButton().disabled).toBe(true);
    tickets[3].error(new HttpErrorResponse({ status: 502 }));
    fixture.detectChanges();
    expect(payButton()).toBeNull();

    // What was known still holds when it can't be read anew.
    tickets[4] = new Subject();
    show(4);
    tickets[4].next({ isSuccess: true, data: null as unknown as PurchaseTicketHistory });
    tickets[4] = new Subject();
    changed('parking');
    await vi.waitUntil(() => tickets[4].observed);
    tickets[4].error(new HttpErrorResponse({ status: 0 }));
    fixture.detectChanges();
    expect(payButton().disabled).toBe(false);

    // A ticket that was bought elsewhere is on its way here.
    tickets[4] = new Subject();
    changed('parking');
    await vi.waitUntil(() => tickets[4].observed);
    payButton().click();
    tickets[4].next(running);
    tickets[4].complete();
    await new Promise(resolve => setTimeout(resolve));
    expect(open).not.toHaveBeenCalled();
    tickets[5] = new Subject();
    show(5);
    tickets[5].next({ isSuccess: true, data: null as unknown as PurchaseTicketHistory });
    fixture.detectChanges();
    payButton().click();
    await vi.waitUntil(() => open.mock.calls.length);
  });
});
