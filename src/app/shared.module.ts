import { NgModule } from '@angular/core';
import { FormsModule, ReactiveFormsModule } from '@angular/forms';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonNote } from '@ionic/angular/ion-note';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { FilterActionsComponent } from './components/filter-actions/filter-actions.component';
import { FilterButtonComponent } from './components/filter-button/filter-button.component';
import { ListStateComponent } from './components/list-state/list-state.component';
import { VehiclePlateComponent } from './components/vehicle-plate/vehicle-plate.component';
import { RichTextComponent } from './components/rich-text/rich-text.component';
import { AcceptOnlyNumbers } from './directives/accept-only-numbers.directive';
import { BackButtonTextDirective, ClearButtonTextDirective } from './directives/framework-texts.directives';
import { PasswordToggleDirective } from './directives/password-toggle.directive';
import { RequiredFieldDirective } from './directives/required-field.directive';
import { CopyToClipboardDirective } from './directives/copy-to-clipboard.directive';
import { IbanValidatorDirective, NoWhitespaceDirective } from './directives/validator.directives';
import { FormForPipe } from './pipes/text.pipes';
import { BasicsModule } from './basics.module';

/** The one import of most templates. Heavy widgets (date field, slides, maps) are imported where they are used. */
const everyday = [
  BasicsModule,
  FormsModule,
  ReactiveFormsModule,
  IonBackButton,
  IonCheckbox,
  IonInfiniteScroll,
  IonInfiniteScrollContent,
  IonInput,
  IonItem,
  IonList,
  IonNote,
  IonRadio,
  IonRadioGroup,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonTextarea,
  IonToggle,
  AcceptOnlyNumbers,
  BackButtonTextDirective,
  ClearButtonTextDirective,
  CopyToClipboardDirective,
  IbanValidatorDirective,
  NoWhitespaceDirective,
  PasswordToggleDirective,
  RequiredFieldDirective,
  FilterActionsComponent,
  FilterButtonComponent,
  ListStateComponent,
  FormForPipe,
  RichTextComponent,
  VehiclePlateComponent,
];

@NgModule({ imports: everyday, exports: everyday })
export class SharedModule {}
