import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import './icons';
import { ListStateComponent } from './components/list-state/list-state.component';
import { MenuButtonComponent } from './components/menu-button/menu-button.component';
import { VehiclePlateComponent } from './components/vehicle-plate/vehicle-plate.component';
import { RichTextComponent } from './components/rich-text/rich-text.component';
import { AcceptOnlyNumbers } from './directives/accept-only-numbers.directive';
import { BusyDirective } from './directives/busy.directive';
import {
  BackButtonTextDirective,
  ClearButtonTextDirective,
  RefresherTextDirective,
} from './directives/framework-texts.directives';
import { PasswordToggleDirective } from './directives/password-toggle.directive';
import { CopyToClipboardDirective } from './directives/copy-to-clipboard.directive';
import { SpinnerDirective } from './directives/spinner.directive';
import { TitleDirective } from './directives/title.directive';
import { IbanValidatorDirective, NoWhitespaceDirective } from './directives/validator.directives';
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

/** The one import of most templates. Heavy widgets (date field, slides, maps) are imported where they are used. */
const everyday = [
  CommonModule,
  FormsModule,
  ReactiveFormsModule,
  TranslatePipe,

  IonBackButton,
  IonButton,
  IonButtons,
  IonCheckbox,
  IonContent,
  IonFooter,
  IonHeader,
  IonIcon,
  IonInfiniteScroll,
  IonInfiniteScrollContent,
  IonInput,
  IonItem,
  IonLabel,
  IonList,
  IonNote,
  IonRadio,
  IonRadioGroup,
  IonRefresher,
  IonRefresherContent,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonTextarea,
  IonTitle,
  IonToggle,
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

  AcceptOnlyNumbers,
  BackButtonTextDirective,
  BusyDirective,
  ClearButtonTextDirective,
  CopyToClipboardDirective,
  IbanValidatorDirective,
  NoWhitespaceDirective,
  PasswordToggleDirective,
  RefresherTextDirective,
  SpinnerDirective,
  TitleDirective,

  ListStateComponent,
  MenuButtonComponent,
  RichTextComponent,
  VehiclePlateComponent,
];

@NgModule({ imports: everyday, exports: everyday })
export class SharedModule {}
