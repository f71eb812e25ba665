import { TestBed } from '@angular/core/testing';
import { lastValueFrom, type Observable, of, throwError } from 'rxjs';
import type { Vehicle } from '@app/models/vehicle.model';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { succeeded } from '@app/utilities/replies';
import { leftOf, VehicleRemovalService } from './vehicle-removal.service';

describe('a removal without an answer', () => {
  const authorised = { id: 1, isOtherVehicle: true } as Vehicle;
  const linkedTwice = { id: 1, isOtherVehicle: true, isExternalVehicle: true } as Vehicle;

  it.each([
    ['was made if the vehicle is gone', authorised, [], true],
    ['was made if the chosen link alone is gone', linkedTwice, [{ id: '1', isExternalVehicle: true }], true],
    ['failed if the vehicle is still there', authorised, [authorised], false],
    ['failed if the chosen link is still there', linkedTwice, [linkedTwice], false],
  ])('%s', async (_, vehicle, items, isRemoved) => {
    const cutOff = () => throwError(() => new Error('cut off'));
    TestBed.configureTestingModule({
      providers: [
        { provide: StepperService, useValue: {} },
        {
          provide: MessagesService,
          useValue: {
            afterYes: (_title: string, _question: string, call: () => Observable<unknown>) => call(),
          },
        },
        {
          provide: VehicleService,
          useValue: {
            removeOtherVehicle: cutOff,
            removeExternalVehicle: cutOff,
            getOwnedNotOwnedVehicles: () => of(succeeded({ items, totalCount: items.length })),
          },
        },
      ],
    });
    const removal = TestBed.inject(VehicleRemovalService).remove({
      ...vehicle,
      isRemoveDelegatedOwners: true,
    });
    await expect(
      lastValueFrom(removal).then(
        ({ isSuccess }) => isSuccess,
        () => false,
      ),
    ).resolves.toBe(isRemoved);
  });
});

it.each([
  ['the only link', { isOtherVehicle: true }, []],
  ['the only link', { isExternalVehicle: true, isRemovePublicDelegatedOwners: true }, []],
  [
    'one of two links',
    { isOtherVehicle: true, isExternalVehicle: true, isRemovePublicDelegatedOwners: true },
    [{ isOtherVehicle: true, isExternalVehicle: false }],
  ],
])('leaves of a vehicle that loses %s (%o) %o', (_, vehicle, left) => {
  expect(leftOf(vehicle as Vehicle)).toMatchObject(left);
});
