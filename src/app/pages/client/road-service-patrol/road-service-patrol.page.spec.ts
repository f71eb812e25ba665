import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import { DeviceLocation, type Position, type StreetAddress } from '@app/device/location';
import { pageProviders } from '@app/pages/page-providers';
import { MessagesService } from '@app/services/core/messages.service';
import { LookupService } from '@app/services/lookup.service';
import { RoadServicePatrolService } from '@app/services/road-service-patrol.service';
import { UserService } from '@app/services/user.service';
import { locationQuery } from '@app/utilities/location-map';
import { RoadServicePatrolPage } from './road-service-patrol.page';

describe('RoadServicePatrolPage', () => {
  const submitRoadServicePatrol = vi.fn(() => of({ isSuccess: true }));
  const navigate = vi.fn();
  const confirmRepeat = vi.fn(async () => false);
  const route = { snapshot: { queryParamMap: convertToParamMap({}) } };
  let addresses: Record<number, (address: StreetAddress) => void>;
  let page: RoadServicePatrolPage;

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    addresses = {};
    route.snapshot.queryParamMap = convertToParamMap({});
    const device: DeviceLocation = {
      position: async () => ({ latitude: 25, longitude: 55 }),
      addressAt: ({ latitude }: Position) => new Promise(resolve => (addresses[latitude] = resolve)),
    };
    const profile = { fullNameEnglish: 'Sara', fullNameArabic: 'سارة', mobileNumber: '00971501234567' };
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        provideTranslateService({ lang: 'it' }),
        { provide: ActivatedRoute, useValue: route },
        { provide: Router, useValue: { navigate } },
        {
          provide: MessagesService,
          useValue: { confirmRepeat, showErrorToast: vi.fn(), showSucessRequest: vi.fn() },
        },
        { provide: DeviceLocation, useValue: device },
        { provide: LookupService, useValue: { getAllByCode: () => of({ isSuccess: true, data: [] }) } },
        { provide: RoadServicePatrolService, useValue: { submitRoadServicePatrol } },
        { provide: UserService, useValue: { ownProfile: () => of({ isSuccess: true, data: profile }) } },
      ],
    });
    page = TestBed.runInInjectionContext(() => new RoadServicePatrolPage());
    page.ionViewWillEnter();
  });

  const street = async (latitude: number, thoroughfare: string) => {
    const names = { subThoroughfare: '1', locality: 'L', administrativeArea: 'A', countryName: 'C' };
    addresses[latitude]({ thoroughfare, ...names });
    await new Promise(resolve => setTimeout(resolve));
  };

  it('sends the address of the place that it sends, however late the others come', async () => {
    await page.chooseReportLocation();
    expect(page.location).toBe('25.00000, 55.00000');
    expect(navigate).toHaveBeenCalledTimes(1);

    // The pin comes back from the map before the first address.
    route.snapshot.queryParamMap = convertToParamMap(locationQuery({ lat: 26, long: 56.5, title: '' }));
    page.ionViewWillEnter();
    await street(25, 'Old Road');
    expect(page.location).toBe('26.00000, 56.50000');
    await street(26, 'New Road');

    page.form.patchValue({ reportType: 'ACCIDENT', issueDescription: 'Help' });
    page.sendRoadServicePatrolRequest();
    expect(submitRoadServicePatrol).toHaveBeenCalledWith({
      reportType: 'ACCIDENT',
      issueDescription: 'Help',
      name: 'Sara',
      mobileNumber: '0501234567',
      latitude: '26',
      longitude: '56.5',
      location: '1 New Road, L, A, C',
    });

    // What has been sent doesn't come back with the page's old address.
    page.ionViewWillEnter();
    expect([page.location, page.form.getRawValue()]).toEqual([
      '',
      { reportType: '', issueDescription: '', name: 'Sara', mobileNumber: '0501234567' },
    ]);
  });

  it.each([
    ['asks before it sends again what may have arrived', 0, 1],
    ['sends again at once what was clearly turned down', 400, 2],
  ])('%s', async (_, status, sent) => {
    await page.chooseReportLocation();
    page.form.patchValue({ reportType: 'ACCIDENT', issueDescription: 'Help' });
    submitRoadServicePatrol.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status })));
    page.sendRoadServicePatrolRequest();
    page.sendRoadServicePatrolRequest();
    expect([submitRoadServicePatrol.mock.calls.length, confirmRepeat.mock.calls.length]).toEqual([
      sent,
      2 - sent,
    ]);
  });
});
