import { booleanAttribute, Component, inject, Input, type OnDestroy } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { RequiredMarkComponent } from '@app/components/required-mark/required-mark.component';
import { OverlayService } from '@app/services/core/overlay.service';
import { dateText, type DateValue, dayText, monthInDate, monthKey, readDate } from '@app/utilities/dates';

export type DateFieldFormat = 'MMM DD YYYY' | 'DD/MM/YYYY' | 'DD MMMM YYYY';

/**
 * A form field for a day. Shows the phone's day of any ISO text; gives the start of the picked day as ISO text in UTC,
 * or with `endOfDay` its last second, so that a last day counts whole.
 */
@Component({
  selector: 'app-date-field',
  templateUrl: './date-field.component.html',
  imports: [IonIcon, IonItem, IonLabel, RequiredMarkComponent, TranslatePipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: DateFieldComponent, multi: true }],
})
export class DateFieldComponent implements ControlValueAccessor, OnDestroy {
  private readonly overlays = inject(OverlayService);
  private readonly translate = inject(TranslateService);

  /** A text or a translation key. */
  @Input() label = '';
  @Input() min: DateValue;
  @Input() max: DateValue;
  /** Not `pattern`: that name would add the framework's own rule to the control. */
  @Input() format: DateFieldFormat = 'MMM DD YYYY';
  @Input({ transform: booleanAttribute }) endOfDay = false;
  /** Shows the mark of a required field; the rule is the form's. */
  @Input({ transform: booleanAttribute }) isRequired = false;
  @Input({ transform: booleanAttribute }) disabled = false;

  private date?: Date;
  private isOpen = false;
  private change: (value: string) => void = () => undefined;
  private touch: () => void = () => undefined;

  get text(): string {
    if (!this.date) {
      return '';
    }
    const language = this.translate.getCurrentLang() ?? '';
    const [year, month, day] = dayText(this.date).split('-');
    switch (this.format) {
      case 'DD/MM/YYYY':
        return `${day}/${month}/${year}`;
      case 'DD MMMM YYYY':
        return `${day} ${monthInDate(this.translate.instant(monthKey(+month)), language)} ${year}`;
      default:
        return dateText(this.date, language);
    }
  }

  async open(): Promise<void> {
    if (this.isOpen) {
      return;
    }
    this.isOpen = true;
    try {
      const day = await this.askForDay();
      if (day) {
        this.pick(day);
      }
    } finally {
      this.isOpen = false;
      this.touch();
    }
  }

  close(): void {
    if (this.isOpen) {
      this.isOpen = false;
      this.overlays.closeAll();
    }
  }

  ngOnDestroy(): void {
    this.close();
  }

  writeValue(value: DateValue): void {
    this.date = readDate(value);
  }

  registerOnChange(change: (value: string) => void): void {
    this.change = change;
  }

  registerOnTouched(touch: () => void): void {
    this.touch = touch;
  }

  setDisabledState(isDisabled: boolean): void {
    this.disabled = isDisabled;
  }

  private async askForDay(): Promise<string | undefined> {
    // Loaded at first use: the calendar is large.
    const { DatePickerComponent } = await import('./date-picker.component');
    // The panel or the page may have closed meanwhile.
    if (!this.isOpen) {
      return undefined;
    }
    return this.overlays.openModal<string>({
      component: DatePickerComponent,
      componentProps: {
        day: this.date && dayText(this.date),
        min: limit(this.min),
        max: limit(this.max),
        language: this.translate.getCurrentLang(),
      },
      cssClass: 'date-popup',
      htmlAttributes: { 'aria-label': this.label && this.translate.instant(this.label) },
    });
  }

  private pick(day: string): void {
    const date = new Date(`${day}T${this.endOfDay ? '23:59:59' : '00:00:00'}`);
    this.date = date;
    this.change(date.toISOString());
  }
}

function limit(value: DateValue): string | undefined {
  const date = readDate(value);
  return date && dayText(date);
}
