import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { defer, of, throwError } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { pageProviders } from '@app/pages/page-providers';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { succeeded } from '@app/utilities/replies';
import { AssignToVehiclesPage } from './assign-to-vehicles.page';

describe('AssignToVehiclesPage', () => {
  const wallet = { code: 'W1', token: 'T1' };
  const assignToVehicle = vi.fn((_: object) => of(succeeded(undefined)));
  const getById = vi.fn((_: unknown) => of(succeeded({})));
  let vehicles: Vehicle[];
  let page: AssignToVehiclesPage;

  beforeEach(() => {
    vi.clearAllMocks();
    vehicles = Array.from({ length: 13 }, (_, index) => ({ id: index + 1 }) as Vehicle);
    Object.assign(vehicles[1], { fyndoWalletCode: 'W1', fyndoWalletToken: 'T1' });
    const searchVehicles = ({ pageNo }: SearchCriteria) =>
      defer(() =>
        of(succeeded({ items: vehicles.slice(pageNo * 10 - 10, pageNo * 10), totalCount: vehicles.length })),
      );
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        { provide: NavController, useValue: { pop: vi.fn(), navigateBack: vi.fn() } },
        { provide: MessagesService, useValue: { showSuccessToast: vi.fn(), showErrorToast: vi.fn() } },
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ code: 'W1' }) } } },
        { provide: WalletService, useValue: { getAll: () => of(succeeded([wallet])), assignToVehicle } },
        { provide: VehicleService, useValue: { searchVehicles, getById } },
      ],
    });
    TestBed.inject(StepperService).set(Steps.AssignToVehicles, wallet);
    page = TestBed.runInInjectionContext(() => new AssignToVehiclesPage());
    page.ionViewWillEnter();
    page.pageChanged();
    page.tick(vehicles[0], true);
    page.tick(vehicles[12], true);
    page.onLoad();
  });

  it('links what was ticked further down than the list reaches since a pull', () => {
    expect(page.entities).toHaveLength(10);
    page.assign();
    expect(assignToVehicle).toHaveBeenCalledWith({ walletToken: 'T1', vehicleIds: [1, 2, 13] });
  });

  it('leaves out what has gone from a list that is there as a whole', () => {
    vehicles = vehicles.slice(0, 5);
    page.onLoad();
    page.assign();
    expect(assignToVehicle).toHaveBeenCalledWith({ walletToken: 'T1', vehicleIds: [1, 2] });
  });

  it('looks after a lost answer for a vehicle that this change would have linked', () => {
    page.tick(vehicles[0], false);
    assignToVehicle.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 500 })));
    page.assign();
    expect(getById).toHaveBeenCalledWith(13);
  });
});
