import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { SystemBrowser } from '@app/device/in-app-browser';
import { Steps } from '@app/enum/steps.enum';
import { ContentService } from '@app/services/content.service';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import { TourContent } from '@app/services/core/tour-content.service';
import { TourService } from '@app/services/core/tour.service';
import { VehicleService } from '@app/services/vehicle.service';
import { WelcomeComponent } from './welcome.component';

describe('the first visit of the dashboard', () => {
  const isVisible = new BehaviorSubject(false);
  const steps: string[] = [];
  const note = (step: string) => void steps.push(step);
  const page = (items: object[]) => new BehaviorSubject({ isSuccess: true, data: { items } });
  let videos: (slides: object[]) => void;
  let isSignedIn: boolean;

  beforeEach(async () => {
    isVisible.next(false);
    isSignedIn = true;
    steps.length = 0;
    TestBed.configureTestingModule({
      imports: [WelcomeComponent],
      providers: [
        provideTranslateService(),
        { provide: NavController, useValue: {} },
        { provide: SystemBrowser, useValue: {} },
        { provide: MessagesService, useValue: {} },
        {
          provide: AuthenticationService,
          useValue: { signedOut: new Subject(), isAuthenticated: () => isSignedIn },
        },
        {
          provide: TourContent,
          useValue: { dashboardTourContent: () => new Promise(resolve => (videos = resolve)) },
        },
        {
          provide: TourService,
          useValue: {
            isVisible,
            show: () => {
              note('tour');
              isVisible.next(true);
            },
          },
        },
        {
          provide: ContentService,
          useValue: {
            getAllByType: () => {
              note('pop-ups load');
              return page([{ title: 'News', description: '' }]);
            },
          },
        },
        {
          provide: VehicleService,
          useValue: { searchVehicles: () => page([{ isRegistered: true }, { isRegistered: false }]) },
        },
        {
          provide: OverlayService,
          useValue: {
            openModal: async ({ componentProps }: { componentProps: { vehicles: object[] } }) => {
              note(`question about ${componentProps.vehicles.length}`);
              return true;
            },
          },
        },
      ],
    });
    await TestBed.compileComponents();
    const stepper = TestBed.inject(StepperService);
    stepper.set(Steps.HomeNewRegistration, { newUser: true });
    stepper.set(Steps.HomeNewLogin, { newLogin: true });
  });

  function build() {
    const fixture = TestBed.createComponent(WelcomeComponent);
    fixture.componentInstance.addTrafficNumber.subscribe(() => note('more vehicles'));
    const settle = async () => {
      await new Promise(resolve => setTimeout(resolve));
      fixture.changeDetectorRef.markForCheck();
      fixture.detectChanges();
    };
    const button = () => (fixture.nativeElement as HTMLElement).querySelector('ion-button');
    return { welcome: fixture.componentInstance, settle, button };
  }

  it('shows the tour, then the news, then asks for the vehicles, and does so once', async () => {
    const { welcome, settle, button } = build();
    void welcome.enter();
    await settle();
    expect(steps).toEqual([]);
    videos([{}]);
    await settle();
    expect([steps, button()]).toEqual([['tour', 'pop-ups load'], null]);

    isVisible.next(false);
    await settle();
    button()?.click();
    await settle();
    // The question's code comes with it.
    await vi.waitFor(
      () => expect(steps.slice(2)).toEqual(['pop-ups load', 'question about 2', 'more vehicles']),
      10_000,
    );

    await welcome.enter();
    await settle();
    expect([steps.length, button()]).toEqual([5, null]);
  });

  it('starts the tour at the next entry when the user has gone while it was built', async () => {
    const { welcome, settle } = build();
    void welcome.enter();
    welcome.leave();
    videos([{}]);
    await settle();
    expect(steps).toEqual([]);
    void welcome.enter();
    videos([{}]);
    await settle();
    expect(steps[0]).toBe('tour');
  });

  it('asks the back end for nothing when signing out closes the tour', async () => {
    const { welcome, settle } = build();
    void welcome.enter();
    videos([{}]);
    await settle();
    isSignedIn = false;
    isVisible.next(false);
    expect(steps).toEqual(['tour', 'pop-ups load']);
  });
});
