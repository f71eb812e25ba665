import { TestBed } from '@angular/core/testing';
import { NEVER, of, Subject, throwError } from 'rxjs';
import { FineService } from '../fine.service';
import { VehicleService } from '../vehicle.service';
import { AuthenticationService } from './authentication.service';
import { CacheService } from './cache.service';

describe('the unregistered vehicles and unpaid fines', () => {
  const reply = (id: number) => of({ isSuccess: true, data: { items: [{ id }], totalCount: 1 } });
  const searchVehicles = vi.fn();
  const searchFines = vi.fn();
  const signedOut = new Subject<void>();
  let cache: CacheService;

  beforeEach(() => {
    searchVehicles.mockReturnValue(reply(1));
    searchFines.mockReturnValue(reply(2));
    TestBed.configureTestingModule({
      providers: [
        { provide: VehicleService, useValue: { searchVehicles } },
        { provide: FineService, useValue: { searchFines } },
        { provide: AuthenticationService, useValue: { signedOut, isAuthenticated: () => true } },
      ],
    });
    cache = TestBed.inject(CacheService);
  });

  it.each([
    ['refused', of({ isSuccess: false, data: null })],
    ['lost', throwError(() => new Error())],
  ])('keep their earlier list when a reload is %s, and the fines still load', async (_, answer) => {
    await cache.getUnregisteredVehicles();
    searchVehicles.mockReturnValue(answer);
    await cache.run(true);
    expect([await cache.getUnregisteredVehicles(), await cache.getUnpaidFines()]).toEqual([
      [{ id: 1 }],
      [{ id: 2 }],
    ]);
  });

  it('never reach the next user', async () => {
    await cache.run();
    searchVehicles.mockReturnValue(NEVER);
    const late = cache.getUnregisteredVehicles(true);
    signedOut.next();
    searchVehicles.mockReturnValue(reply(3));
    expect([await late, await cache.getUnregisteredVehicles()]).toEqual([[], [{ id: 3 }]]);
  });
});
