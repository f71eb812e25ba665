import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { formFor } from '@app/utilities/counted';

/** A countdown of seconds: 0:59, 4:03, 1:02:05; nothing once it has run out. */
@Pipe({ name: 'fancyTimeFormat' })
export class FancyTimeFormatPipe implements PipeTransform {
  transform(value: number | null | undefined): string {
    if (!value || !(value > 0) || !isFinite(value)) {
      return '';
    }
    const twoDigits = (part: number): string => String(part).padStart(2, '0');
    const hours = Math.floor(value / 3600);
    const minutes = Math.floor((value % 3600) / 60);
    const seconds = twoDigits(Math.floor(value) % 60);
    return hours ? `${hours}:${twoDigits(minutes)}:${seconds}` : `${minutes}:${seconds}`;
  }
}

@Pipe({ name: 'longTextTransform' })
export class LongTextTransformPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    return value && value.length > 10 ? `${value.slice(0, 10)}..` : (value ?? '');
  }
}

/** A wallet's name, which its owner may have made long. */
@Pipe({ name: 'shortName' })
export class ShortNamePipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    return value && value.length > 15 ? `${value.slice(0, 15)}...` : (value ?? '');
  }
}

/** Enough of a mobile number to recognise one's own: 05*****567. */
@Pipe({ name: 'mobileEncoder' })
export class MobileEncoderPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    return value ? `${value.slice(0, 2)}*****${value.slice(-3)}` : '';
  }
}

/** A word as it stands after a number: `{{ hours }} {{ 'general.hours' | translate | formFor: hours }}` */
@Pipe({ name: 'formFor' })
export class FormForPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(text: string, count: number): string {
    return formFor(count, text, this.translate.getCurrentLang());
  }
}
