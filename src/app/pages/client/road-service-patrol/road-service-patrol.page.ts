import { Component, inject } from '@angular/core';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { RequiredMarkComponent } from '@app/components/required-mark/required-mark.component';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import { DeviceLocation, PositionError } from '@app/device/location';
import { Lookups } from '@app/enum/lookups.enum';
import type { LocationMap } from '@app/models/gate.model';
import type { Lookup } from '@app/models/lookup.model';
import { RoadServiceSubmission } from '@app/models/road-report.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { MessagesService } from '@app/services/core/messages.service';
import { OnceService } from '@app/services/core/once.service';
import { LookupService } from '@app/services/lookup.service';
import { RoadServicePatrolService } from '@app/services/road-service-patrol.service';
import { UserService } from '@app/services/user.service';
import { SharedModule } from '@app/shared.module';
import { findTitle, locationQuery, placeText, readLocation } from '@app/utilities/location-map';
import { localMobileNumber, mobileNumber } from '@app/utilities/mobile-number';
import { nameByLanguage } from '@app/utilities/name-by-language';

/** Asks for a patrol at a place on the road. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector
  selector: 'road-service-patrol',
  templateUrl: './road-service-patrol.page.html',
  styleUrl: './road-service-patrol.page.scss',
  imports: [RequiredMarkComponent, SharedModule, TextAreaComponent],
})
export class RoadServicePatrolPage extends BaseComponent {
  private readonly device = inject(DeviceLocation);
  private readonly lookups = inject(LookupService);
  private readonly users = inject(UserService);
  private readonly patrols = inject(RoadServicePatrolService);
  private readonly messages = inject(MessagesService);
  private readonly once = inject(OnceService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  override customBackUrl = 'client/home';
  reportTypes?: Lookup[];
  typesState: ListState = 'none';
  place?: LocationMap;
  isMobileMapInProgress = false;
  isRoadServicePatrolSubmitted = false;
  readonly form = inject(NonNullableFormBuilder).group({
    reportType: ['', Validators.required],
    name: ['', Validators.required],
    mobileNumber: ['', [Validators.required, Validators.pattern(mobileNumber)]],
    issueDescription: ['', Validators.required],
  });
  /** The picker's answer that was read last: it stays in the address of this page. */
  private lastLocation: string | null = null;

  get location(): string {
    return this.place ? placeText(this.place) : '';
  }

  override ionViewWillEnter(): void {
    this.takeLocation();
    this.loadMissing();
    super.ionViewWillEnter();
  }

  override refresh(event: RefresherCustomEvent): void {
    void this.refreshAfter(event, () => this.loadMissing());
  }

  async chooseReportLocation(): Promise<void> {
    if (this.isMobileMapInProgress) {
      return;
    }
    this.isMobileMapInProgress = true;
    try {
      const { latitude, longitude } = await this.device.position();
      this.place ??= { lat: latitude, long: longitude, title: '' };
      this.findAddress();
      this.whenShown(() => this.goToMap());
    } catch (error) {
      this.whenShown(() => this.tellPositionError(error));
    } finally {
      this.isMobileMapInProgress = false;
    }
  }

  sendRoadServicePatrolRequest(): void {
    const { place } = this;
    if (!place || this.form.invalid) {
      return;
    }
    const request = Object.assign(new RoadServiceSubmission(), {
      ...this.form.getRawValue(),
      latitude: String(place.lat),
      longitude: String(place.long),
      location: placeText(place),
    });
    // Nobody needs two, and nothing can be read that would tell whether one comes.
    const patrol = { things: ['road patrol'], repeatQuestion: 'roadServicePatrol.mayHaveArrived' };
    const call = this.once.make(patrol, () => this.patrols.submitRoadServicePatrol(request));
    this.send('isRoadServicePatrolSubmitted', call, {
      done: () => {
        this.form.reset();
        this.place = undefined;
        this.getProfile();
        const text = 'roadServicePatrol.sucessRequested';
        void (this.isShown ? this.messages.showSucessRequest(text) : this.messages.showSuccessToast(text));
      },
    });
  }

  private takeLocation(): void {
    const location = this.route.snapshot.queryParamMap.get('location');
    const place = location === this.lastLocation ? undefined : readLocation(location);
    this.lastLocation = location;
    if (place) {
      this.place = place;
      this.findAddress();
    }
  }

  private findAddress(): void {
    if (this.place && !this.place.title) {
      void findTitle(this.place, this.device);
    }
  }

  private goToMap(): void {
    if (this.place) {
      const queryParams = locationQuery(this.place);
      void this.router.navigate(['map'], { relativeTo: this.route, queryParams });
    }
  }

  private tellPositionError(error: unknown): void {
    const isRefused = error instanceof PositionError && error.reason === 'refused';
    void this.messages.showAlert(isRefused ? 'mapErrors.couldntFetchYourLocation' : 'mapErrors.gpsError');
  }

  private loadMissing(): void {
    if (!this.reportTypes) {
      this.loadRoadServiceReportType();
    }
    const { name, mobileNumber: mobile } = this.form.getRawValue();
    if (!name && !mobile) {
      this.getProfile();
    }
  }

  private loadRoadServiceReportType(): void {
    this.load(
      'types',
      () => this.lookups.getAllByCode(Lookups.ROAD_SERVICE_REPORT_TYPE),
      types => (this.reportTypes = types),
      { isFailureShown: () => true, ended: how => (this.typesState = stateAfter(how)) },
    );
  }

  /** What the user has typed stays. */
  private getProfile(): void {
    this.load(
      'profile',
      () => this.users.ownProfile(),
      profile => {
        const { name, mobileNumber: mobile } = this.form.controls;
        if (name.pristine) {
          const { fullNameArabic, fullNameEnglish } = profile;
          name.setValue(nameByLanguage(this.currentLanguage, fullNameArabic, fullNameEnglish) ?? '');
        }
        if (mobile.pristine && profile.mobileNumber) {
          mobile.setValue(localMobileNumber(profile.mobileNumber));
          // A number of another country must be seen to need a change.
          mobile.markAsTouched();
        }
      },
    );
  }
}
