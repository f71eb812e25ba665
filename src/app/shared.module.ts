import { CommonModule } from '@angular/common';
import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import {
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
  IonMenuButton,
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
} from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import {
  DateFormatPipe,
  DateTimeFormatPipe,
  MonthNamePipe,
  TimeAgoPipe,
  UaeTimezonePipe,
} from './pipes/date.pipes';
import {
  FancyTimeFormatPipe,
  LongTextTransformPipe,
  MobileEncoderPipe,
  SafeHtmlPipe,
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
  IonMenuButton,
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
  SafeHtmlPipe,
  TimeAgoPipe,
  UaeTimezonePipe,
];

@NgModule({ imports: everyday, exports: everyday })
export class SharedModule {}
