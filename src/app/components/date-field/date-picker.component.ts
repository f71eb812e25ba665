import { Component, inject, Input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LanguageEnum } from '@app/enum/language.enum';
import { dayText } from '@app/utilities/dates';

/** The calendar of `app-date-field`. Days are texts such as "2024-03-05". */
@Component({
  selector: 'app-date-picker',
  templateUrl: './date-picker.component.html',
  imports: [IonButton, IonDatetime, TranslatePipe],
})
export class DatePickerComponent implements OnInit {
  private readonly modals = inject(ModalController);
  private readonly translate = inject(TranslateService);

  @Input() day?: string;
  @Input() min?: string;
  @Input() max?: string;
  @Input() language = 'en';

  get locale(): string {
    // iPhones know Tagalog by its newer code alone.
    const language = this.language === LanguageEnum.Tagalog ? 'fil' : this.language;
    return `${language}-u-nu-latn`;
  }

  ngOnInit(): void {
    const today = dayText(new Date());
    // Without a limit of its own the calendar would end with this year.
    this.max ??= `${new Date().getFullYear() + 20}-12-31`;
    this.day ??= today > this.max ? this.max : today;
    if (this.min && this.day < this.min) {
      this.day = this.min;
    }
  }

  change(value?: string | string[] | null): void {
    this.day = String(value ?? this.day).slice(0, 10);
  }

  /** The framework speaks English inside the calendar; the button with month and year is called by its own text. */
  nameButtons({ target }: Event): void {
    const calendar = (target as HTMLElement).shadowRoot;
    calendar?.querySelector('.calendar-month-year-toggle')?.removeAttribute('aria-label');
    calendar?.querySelectorAll('.calendar-next-prev ion-button').forEach((button, index) => {
      button.ariaLabel = this.translate.instant(index ? 'general.next' : 'general.previous');
    });
  }

  select(): void {
    void this.modals.dismiss(this.day);
  }

  cancel(): void {
    void this.modals.dismiss();
  }
}
