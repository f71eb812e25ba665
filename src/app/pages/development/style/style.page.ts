import { Component, inject } from '@angular/core';
import { IonAlert } from '@ionic/angular/ion-alert';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonInputOtp } from '@ionic/angular/ion-input-otp';
import { IonInputPasswordToggle } from '@ionic/angular/ion-input-password-toggle';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { IonModal } from '@ionic/angular/ion-modal';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToast } from '@ionic/angular/ion-toast';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { addOutline, closeOutline, funnelOutline } from 'ionicons/icons';
import { LanguageEnum } from '@app/enum/language.enum';
import { LanguageService } from '@app/services/core/language.service';
import iconFonts from '../../../../../scripts/icons/glyphs.json';

/** Every colour, size, class and picture that pages are made of, in both writing directions. */
@Component({
  selector: 'app-style',
  templateUrl: './style.page.html',
  styleUrl: './style.page.scss',
  imports: [
    IonAlert,
    IonBackButton,
    IonButton,
    IonButtons,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonInput,
    IonInputOtp,
    IonInputPasswordToggle,
    IonItem,
    IonLabel,
    IonList,
    IonModal,
    IonSegment,
    IonSegmentButton,
    IonSelect,
    IonSelectOption,
    IonSpinner,
    IonTabBar,
    IonTabButton,
    IonTextarea,
    IonTitle,
    IonToast,
    IonToggle,
    IonToolbar,
  ],
})
export class StylePage {
  private readonly language = inject(LanguageService);

  readonly roles = [
    'primary',
    'secondary',
    'tertiary',
    'success',
    'warning',
    'danger',
    'dark',
    'medium',
    'light',
  ];
  readonly names = [
    'red',
    'navy',
    'green',
    'mediumgreen',
    'lightgreen',
    'pink',
    'gray',
    'lightgray',
    'lighter',
    'darkgray',
    'white',
  ];
  readonly titleIcons = [
    'transactionsTitleIcon',
    'transactionsTotalIcon',
    'transactionsLastIcon',
    'transactionPaidIcon',
    'transactionUnpaidIcon',
    'finesTitleIcon',
    'finesTotalIcon',
    'finesLatestIcon',
  ];
  readonly glyphs = Object.keys(iconFonts.Glyn);
  readonly customGlyphs = Object.values(iconFonts['custom-icon']).map((_, index) =>
    String.fromCodePoint(0xe900 + index),
  );
  readonly customNames = Object.keys(iconFonts['custom-icon']);

  colorBlind = document.body.classList.contains('color-blind');
  face = 1;
  tile = 1;
  isPopupOpen = false;
  toast = '';
  alert = '';

  constructor() {
    addIcons({
      addOutline,
      closeOutline,
      funnelOutline,
    });
  }

  get rtl(): boolean {
    return this.language.currentLanguage === LanguageEnum.Arabic;
  }

  turn(rtl: boolean): void {
    this.language.currentLanguage = rtl ? LanguageEnum.Arabic : LanguageEnum.English;
  }

  switchColors(colorBlind: boolean): void {
    this.colorBlind = colorBlind;
    document.body.classList.toggle('color-blind', colorBlind);
  }

  /** A text in the language that goes with the writing direction. */
  text(english: string, arabic: string): string {
    return this.rtl ? arabic : english;
  }
}
