import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formFor } from '@app/utilities/counted';
import {
  dateText,
  dateTimeText,
  type DateValue,
  dubaiWallClock,
  monthKey,
  readDate,
  timeText,
} from '@app/utilities/dates';

/** Moves a back-end time to the clocks of Dubai; a date pipe follows. */
@Pipe({ name: 'uaeTimezone' })
export class UaeTimezonePipe implements PipeTransform {
  transform(value: DateValue): DateValue {
    return value ? (dubaiWallClock(value) ?? value) : null;
  }
}

/** Writes in the user's language, and anew when that changes. */
abstract class LanguagePipe<V, T> {
  protected readonly translate = inject(TranslateService);
  private written?: { value: V; language?: string | null; text: T };

  transform(value: V): T {
    const language = this.translate.getCurrentLang();
    if (!this.written || this.written.value !== value || this.written.language !== language) {
      this.written = { value, language, text: this.write(value) };
    }
    return this.written.text;
  }

  protected abstract write(value: V): T;
}

/** Mar 05 2024; a text that is no date stays as it came. */
@Pipe({ name: 'dateFormat', pure: false })
export class DateFormatPipe
  extends LanguagePipe<DateValue, string | null | undefined>
  implements PipeTransform
{
  protected override write(value: DateValue): string | null | undefined {
    return format(value, dateText, this.translate);
  }
}

/** Mar 05 2024 , 3:07 pm */
@Pipe({ name: 'dateTimeFormat', pure: false })
export class DateTimeFormatPipe
  extends LanguagePipe<DateValue, string | null | undefined>
  implements PipeTransform
{
  protected override write(value: DateValue): string | null | undefined {
    return format(value, dateTimeText, this.translate);
  }
}

/** 3:07:09 pm */
@Pipe({ name: 'timeFormat', pure: false })
export class TimeFormatPipe
  extends LanguagePipe<DateValue, string | null | undefined>
  implements PipeTransform
{
  protected override write(value: DateValue): string | null | undefined {
    return format(value, timeText, this.translate);
  }
}

/** How long ago; from a day on, the time itself. */
@Pipe({ name: 'timeAgo', pure: false })
export class TimeAgoPipe extends LanguagePipe<DateValue, string | null | undefined> implements PipeTransform {
  protected override write(value: DateValue): string | null | undefined {
    const date = readDate(value);
    const seconds = date ? (Date.now() - date.getTime()) / 1000 : Infinity;
    const count = (length: number, unit: string): string => {
      const units = Math.floor(seconds / length);
      return `${units} ${formFor(units, this.translate.instant(unit), this.translate.getCurrentLang())}`;
    };
    if (seconds >= 86_400) {
      return format(value, dateTimeText, this.translate);
    }
    if (seconds >= 3600) {
      return count(3600, 'general.hours');
    }
    if (seconds >= 60) {
      return count(60, 'general.minutes');
    }
    return seconds >= 10 ? count(1, 'general.seconds') : this.translate.instant('general.now');
  }
}

/** The full name of a month, 1 to 12. */
@Pipe({ name: 'monthName', pure: false })
export class MonthNamePipe
  extends LanguagePipe<number | null | undefined, string | number | null | undefined>
  implements PipeTransform
{
  protected override write(month: number | null | undefined): string | number | null | undefined {
    return month ? this.translate.instant(monthKey(month)) : month;
  }
}

function format(
  value: DateValue,
  write: (date: Date, language: string) => string,
  translate: TranslateService,
): string | null | undefined {
  const date = readDate(value);
  return date
    ? write(date, translate.getCurrentLang() ?? '')
    : (value as string | null | undefined)?.toString();
}
