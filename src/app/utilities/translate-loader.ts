import type { HttpClient } from '@angular/common/http';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { Constants } from '@app/constants';

export function createTranslateLoader(http: HttpClient): TranslateLoader {
  return {
    getTranslation: lang => http.get<TranslationObject>(`${Constants.translationsPath}${lang}.json`),
  };
}
