import { Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationSkipped, NavigationStart, Router } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonMenu } from '@ionic/angular/ion-menu';
import type { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { MenuController } from '@ionic/angular/menu-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { environment } from '@environments/environment';
import { BasicsModule } from '@app/basics.module';
import { TourComponent } from '@app/components/tour/tour.component';
import { UserAvatarComponent } from '@app/components/user-avatar/user-avatar.component';
import { Constants } from '@app/constants';
import { AppStore } from '@app/device/app-store';
import { DevicePlatform } from '@app/device/platform';
import { Keyboard } from '@app/device/screen';
import { LanguageEnum } from '@app/enum/language.enum';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { FcmService } from '@app/services/core/fcm.service';
import { LanguageService } from '@app/services/core/language.service';
import { SignOutService } from '@app/services/core/sign-out.service';
import { TourService } from '@app/services/core/tour.service';
import { NotificationsService } from '@app/services/notifications.service';
import { firstPageStands } from '@app/utilities/first-page-stands';
import { StorageManager } from '@app/utilities/storage-manager';
import { type MenuEntry, menuEntries, roadServiceEntries, tabs } from './menu';
import { TabsComponent } from './tabs.component';

/** The frame of the signed-in area: side menu, tabs and the place of the guided tour. */
@Component({
  selector: 'app-layout',
  templateUrl: './layout.page.html',
  styleUrl: './layout.page.scss',
  imports: [
    BasicsModule,
    IonItem,
    IonList,
    TabsComponent,
    TourComponent,
    UserAvatarComponent,
    IonMenu,
    IonTabBar,
    IonTabButton,
  ],
})
export class LayoutPage implements OnInit {
  private readonly router = inject(Router);
  private readonly navigation = inject(NavController);
  private readonly menu = inject(MenuController);
  private readonly language = inject(LanguageService);
  private readonly authentication = inject(AuthenticationService);
  private readonly notifications = inject(NotificationsService);
  private readonly fcm = inject(FcmService);
  private readonly leaving = inject(SignOutService);
  private readonly tour = inject(TourService);
  private readonly platform = inject(DevicePlatform);
  private readonly appStore = inject(AppStore);
  private readonly keyboard = inject(Keyboard);
  private readonly destroyRef = inject(DestroyRef);

  readonly pages: MenuEntry[] = [...menuEntries, ...(environment.showRoadService ? roadServiceEntries : [])];
  readonly tabs = tabs;
  showTour = false;
  /** The menu comes after the first page, or as soon as somebody wants it. */
  hasMenu = false;
  private isEntryChosen = false;

  get selectedPageUrl(): string {
    return this.router.url;
  }

  ngOnInit(): void {
    void firstPageStands.then(() => (this.hasMenu = true));
    this.tour.isVisible
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(isVisible => (this.showTour = isVisible));
    this.authentication.signedOut.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => closeAlerts());
    // Others than the menu's own entries lead to pages, too.
    this.router.events
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(
        event => (event instanceof NavigationStart || event instanceof NavigationSkipped) && this.closeMenu(),
      );
  }

  ionViewDidEnter(): void {
    this.notifications.listenToFCMNotifications();
    this.fcm.init();
  }

  /** The menu comes from the side where its button stands in English, and from the other one otherwise. */
  checkCurrentLang(): LanguageEnum {
    return this.language.currentLanguage;
  }

  onMenuOpen(): void {
    this.hasMenu = true;
    this.isEntryChosen = false;
    void this.keyboard.hide();
  }

  /** While the menu slides in it can't be closed, but its entries can be tapped. */
  onMenuOpened(): void {
    if (this.isEntryChosen) {
      this.closeMenu();
    }
  }

  open(url: string): void {
    void this.navigation.navigateRoot(url);
  }

  /** A tab that was left on a payment's result shows its first page: by now the result may lie far back. */
  leaveResult(event: Event, outlet: IonRouterOutlet): void {
    const { tab } = (event as CustomEvent<{ tab: string }>).detail;
    const page = outlet.getLastRouteView(tab)?.ref.injector.get(ActivatedRoute);
    if (page?.snapshot.data['isResult']) {
      event.stopPropagation();
      void this.navigation.navigateRoot(`/client/${tab}`);
    }
  }

  navigateToSettings(): void {
    void this.navigation.navigateForward('/client/settings');
  }

  rateUs(): void {
    this.closeMenu();
    const { kind } = this.platform;
    if (kind !== 'desktop') {
      const appId = kind === 'android' ? Constants.storeAndroidAppId : Constants.storeIosAppId;
      this.appStore.openPage(appId).catch(error => console.warn(error));
    }
  }

  logout(): void {
    this.tour.hide();
    StorageManager.setTemporary(Constants.loggedInBeforeStorageKey, true);
    this.leaving.signOut();
  }

  private closeMenu(): void {
    this.isEntryChosen = true;
    void this.menu.close();
  }
}

/** Those about the user who has gone; a question stays while an update is required, which concerns the next one, too. */
function closeAlerts(): void {
  const isUpdateDue = StorageManager.get(Constants.requiredUpdateStorageKey) === true;
  const classes = ['image-alert', 'success-request', ...(isUpdateDue ? [] : ['question'])];
  classes
    .flatMap(name => [...document.querySelectorAll<HTMLIonAlertElement>(`ion-alert.${name}`)])
    .forEach(alert => void alert.dismiss());
}
