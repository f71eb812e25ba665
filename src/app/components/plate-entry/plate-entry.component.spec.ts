/*
 * Plays a user who changes their mind while lists are still loading, and checks that the record
 * never mixes pieces of different plates. Sources and colours answer at once, while the kinds
 * answer only when the test says so. The steps build on one another: each starts from the record
 * that the one before has left.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { EMPTY, of, Subject } from 'rxjs';
import type { Lookup } from '@app/models/lookup.model';
import type { OtherVehicle } from '@app/models/other-vehicle.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { LookupService } from '@app/services/lookup.service';
import { PlateEntryComponent } from './plate-entry.component';

const items = (...codes: string[]): Lookup[] => codes.map(code => ({ code, name: `Name of ${code}` }));
const reply = (data: Lookup[]) => ({ isSuccess: true, data }) as ReplyEnvelope<Lookup[]>;

describe('PlateEntryComponent', () => {
  // One subject for each source lets the test send the replies in another order than the requests.
  const kinds: Record<string, Subject<ReplyEnvelope<Lookup[]>>> = {
    DUBAI: new Subject(),
    AJMAN: new Subject(),
  };
  const colors = items('UTS_VEHICLE_PLATE_COLOR_A', 'uts_vehicle_plate_color_b', 'ORANGE');
  // The component edits this very object, so the expectations below read it directly.
  const record: OtherVehicle = {};

  it('never puts together a plate that does not exist', () => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: OverlayService, useValue: {} },
        { provide: AuthenticationService, useValue: { signedOut: EMPTY } },
        {
          provide: LookupService,
          useValue: {
            getMappedPlateSource: () => of(reply(items('DUBAI', 'AJMAN'))),
            getPlateKind: ({ plateSourceCode }: { plateSourceCode: string }) => kinds[plateSourceCode],
            getPlateColors: () => of(reply(colors)),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(PlateEntryComponent);
    const entry = fixture.componentInstance;
    entry.record = record;
    fixture.detectChanges();
    // Text, not a number: the leading zeros have to survive to the end.
    record.plateNumber = '0012';

    // The first source's kinds come after the second one was chosen.
    entry.onPlateSourceChanged('DUBAI');
    // This second choice drops the pending load for DUBAI, so its TAXI reply must leave the list
    // absent.
    entry.onPlateSourceChanged('AJMAN');
    kinds['DUBAI'].next(reply(items('TAXI')));
    expect(entry.plateKindLookups).toBeUndefined();
    kinds['AJMAN'].next(reply(items('PRIVATE')));
    entry.onPlateKindChanged('PRIVATE');

    entry.onPlateColorChanged('uts_vehicle_plate_color_b');
    entry.setPlatePrefix();
    expect(entry.isValid).toBe(true);
    expect(record).toMatchObject({ plateColor: 'Name of uts_vehicle_plate_color_b', platePrefix: 'B' });

    // ORANGE yields no prefix, so the B of the colour before it must be cleared and not left in
    // the record.
    entry.onPlateColorChanged('ORANGE');
    entry.setPlatePrefix();
    expect(record).toMatchObject({ plateColor: 'Name of ORANGE', platePrefix: undefined });

    // Even the same source chosen again clears kind and colour; the number does not depend on them
    // and stays.
    entry.onPlateSourceChanged('AJMAN');
    expect(entry.isValid).toBe(false);
    // Stringifying leaves out keys that are undefined, so this compares the record as it would
    // look in JSON.
    expect(JSON.parse(JSON.stringify(record))).toEqual({
      lookupPlateSourceCode: 'AJMAN',
      plateSourceName: 'Name of AJMAN',
      plateNumber: '0012',
    });
  });
});
