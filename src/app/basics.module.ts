import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuButtonComponent } from './components/menu-button/menu-button.component';
import { BusyDirective } from './directives/busy.directive';
import { RefresherTextDirective } from './directives/framework-texts.directives';
import { SpinnerDirective } from './directives/spinner.directive';
import { TitleDirective } from './directives/title.directive';
import {
  DateFormatPipe,
  DateTimeFormatPipe,
  MonthNamePipe,
  TimeAgoPipe,
  TimeFormatPipe,
  UaeTimezonePipe,
} from './pipes/date.pipes';
import {
  FancyTimeFormatPipe,
  LongTextTransformPipe,
  MobileEncoderPipe,
  ShortNamePipe,
} from './pipes/text.pipes';
import './icons';

/** What nearly every page needs, and what the dashboard shows at once: nothing here is heavy. */
const basics = [
  CommonModule,
  TranslatePipe,
  IonButton,
  IonButtons,
  IonContent,
  IonFooter,
  IonHeader,
  IonIcon,
  IonLabel,
  IonRefresher,
  IonRefresherContent,
  IonSpinner,
  IonTitle,
  IonToolbar,
  DateFormatPipe,
  DateTimeFormatPipe,
  FancyTimeFormatPipe,
  LongTextTransformPipe,
  MobileEncoderPipe,
  MonthNamePipe,
  ShortNamePipe,
  TimeAgoPipe,
  TimeFormatPipe,
  UaeTimezonePipe,
  BusyDirective,
  RefresherTextDirective,
  SpinnerDirective,
  TitleDirective,
  MenuButtonComponent,
];

@NgModule({ imports: basics, exports: basics })
export class BasicsModule {}
