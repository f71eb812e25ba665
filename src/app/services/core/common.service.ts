import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DevicePlatform } from '@app/device/platform';
import { SplashScreen } from '@app/device/screen';
import { LanguageEnum } from '@app/enum/language.enum';

export interface DropdownItem<T = unknown> {
  viewValue: string;
  value: T | undefined;
}

@Injectable({ providedIn: 'root' })
export class CommonService {
  private readonly translate = inject(TranslateService);
  private readonly platform = inject(DevicePlatform);
  private readonly splashScreen = inject(SplashScreen);

  /** Called by the first pages of the app, which stands behind the splash screen until then. */
  async hideSplashScreen(): Promise<void> {
    await this.platform.ready();
    await this.splashScreen.hide();
  }

  getDropdownItems<T extends object>(
    data: T[],
    dataTextField: keyof T,
    dataValueField?: keyof T,
    hasNoneOption = false,
    hasNoneOptionLabel = 'general.none',
  ): DropdownItem[] {
    const items: DropdownItem[] = data.map(item => ({
      viewValue: String(item[dataTextField]),
      value: dataValueField ? item[dataValueField] : item,
    }));
    return hasNoneOption
      ? [{ viewValue: this.translate.instant(hasNoneOptionLabel), value: undefined }, ...items]
      : items;
  }

  getLabelProperty(): 'NameAr' | 'NameEn' {
    return this.translate.getCurrentLang() === LanguageEnum.Arabic ? 'NameAr' : 'NameEn';
  }
}
