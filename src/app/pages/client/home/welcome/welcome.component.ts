import { Component, type ElementRef, EventEmitter, inject, Output, ViewChild } from '@angular/core';
import { filter, take } from 'rxjs';
import { BasicsModule } from '@app/basics.module';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { SlidesComponent } from '@app/components/slides/slides.component';
import { ContentType } from '@app/enum/content.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { Steps } from '@app/enum/steps.enum';
import type { ContentItem } from '@app/models/content.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Vehicle, VehicleFilter } from '@app/models/vehicle.model';
import { BaseComponent } from '@app/pages/base.component';
import { ContentService } from '@app/services/content.service';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import { TourContent } from '@app/services/core/tour-content.service';
import { TourLocaction, TourService, TourType } from '@app/services/core/tour.service';
import { VehicleService } from '@app/services/vehicle.service';

/** That are counted for a new user. */
const mostVehicles = 50;

/**
 * What lies over the dashboard after a sign-in: the pop-up announcements; for a new user the tour before them, and
 * after them the question whether all vehicles were found.
 */
@Component({
  selector: 'app-home-welcome',
  templateUrl: './welcome.component.html',
  styleUrl: './welcome.component.scss',
  imports: [BasicsModule, RichTextComponent, SlidesComponent],
})
export class WelcomeComponent extends BaseComponent {
  private readonly authentication = inject(AuthenticationService);
  private readonly stepper = inject(StepperService);
  private readonly tour = inject(TourService);
  private readonly tourContent = inject(TourContent);
  private readonly contentService = inject(ContentService);
  private readonly vehicleService = inject(VehicleService);
  private readonly messages = inject(MessagesService);
  private readonly overlays = inject(OverlayService);

  @Output() readonly addTrafficNumber = new EventEmitter<void>();

  /** Reading begins inside the pop-up. */
  @ViewChild('popup') set popup(popup: ElementRef<HTMLElement> | undefined) {
    popup?.nativeElement.focus();
  }

  newUser = false;
  showAnnouncement = false;
  popupAnnouncements?: ContentItem[];
  isCounting = false;
  readonly options = { initialSlide: 1, speed: 400, spaceBetween: 16 };
  private visit = 0;

  /** It waits under the tour. */
  get isPopupShown(): boolean {
    return this.showAnnouncement && !!this.popupAnnouncements?.length && !this.tour.isVisible.value;
  }

  /** What comes once after a sign-in hasn't been read to its end. */
  get isUnread(): boolean {
    return this.tour.isVisible.value || (this.showAnnouncement && this.popupAnnouncements?.length !== 0);
  }

  /** At each entry, once the dashboard is on screen. */
  async enter(): Promise<void> {
    const visit = ++this.visit;
    this.newUser = !!this.stepper.get<{ newUser?: boolean }>(Steps.HomeNewRegistration)?.newUser;
    if (this.newUser) {
      const items = await this.tourContent.dashboardTourContent(true);
      // The next entry starts it for a user who has gone meanwhile.
      if (visit !== this.visit || !this.isShown) {
        return;
      }
      this.tour.show(TourType.Slides, TourLocaction.Dashboard, items);
      // Watched from now on only: before, the tour would count as closed.
      this.tour.isVisible
        .pipe(
          filter(isVisible => !isVisible),
          take(1),
        )
        .subscribe(() => this.tourClosed());
    }
    if (this.stepper.get<{ newLogin?: boolean }>(Steps.HomeNewLogin)?.newLogin) {
      this.stepper.set(Steps.HomeNewLogin, {});
      this.getPopupAnnouncements();
    }
  }

  leave(): void {
    this.visit++;
  }

  async showTour(): Promise<void> {
    const items = await this.tourContent.dashboardTourContent(false);
    this.whenShown(() => this.tour.show(TourType.Slides, TourLocaction.Dashboard, items));
  }

  closeAnnouncement(): void {
    this.showAnnouncement = false;
    if (this.newUser) {
      this.getAllVehicles();
    }
  }

  private tourClosed(): void {
    // Signing out closes it too.
    if (this.authentication.isAuthenticated()) {
      this.stepper.set(Steps.HomeNewRegistration, {});
      this.getPopupAnnouncements();
    }
  }

  private getPopupAnnouncements(): void {
    this.showAnnouncement = true;
    this.load(
      'popups',
      () => this.contentService.getAllByType(ContentType.PopupAnnouncements),
      ({ items }) => (this.popupAnnouncements = items),
      {
        isFailureShown: () => true,
        ended: how => (this.popupAnnouncements ??= how === 'dropped' ? undefined : []),
      },
    );
  }

  private getAllVehicles(): void {
    const criteria = SearchCriteria.all<VehicleFilter>();
    // Not by `load`, which would ask again whenever a vehicle changes.
    this.send(
      'isCounting',
      () => this.vehicleService.searchVehicles(criteria, ['homeVehclesId'], [InterceptorEnums.IgnoreSpinner]),
      { steer: ({ items }) => void this.openAddTrafficNumber(items.slice(0, mostVehicles)) },
    );
  }

  private async openAddTrafficNumber(vehicles: Vehicle[]): Promise<void> {
    const text = (key: string): string => this.translateService.instant(key);
    const { AddTrafficNumberModalPage } =
      await import('../add-traffic-number-modal/add-traffic-number-modal.page');
    const hasMore = await this.overlays.openModal<boolean>({
      component: AddTrafficNumberModalPage,
      componentProps: {
        vehicles,
        message: text('home.moreVehicles').replace('##', String(vehicles.length)),
        title: text('home.addTrafficNumber'),
      },
      cssClass: 'vehicle-plate-component-popup',
    });
    if (hasMore) {
      this.addTrafficNumber.emit();
    }
  }
}
