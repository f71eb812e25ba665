import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, firstValueFrom } from 'rxjs';
import { Constants } from '@app/constants';
import { LanguageEnum, languages } from '@app/enum/language.enum';
import { changed } from '@app/services/calls/news';
import { StorageManager } from '@app/utilities/storage-manager';
import { MessagesService } from './messages.service';
import { RestartService } from './restart.service';

/** The language of the app's texts, a preference of the phone and not of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly translate = inject(TranslateService);
  private readonly messages = inject(MessagesService);
  private readonly restarts = inject(RestartService);
  private readonly body = inject(DOCUMENT).body;

  readonly languageState = new BehaviorSubject<LanguageEnum | undefined>(undefined);
  /** Settles when the texts of the first language are there; also when they can't be had. */
  readonly textsLoaded: Promise<unknown>;

  constructor() {
    this.textsLoaded = this.apply(StorageManager.get(Constants.languageStorageKey));
  }

  get currentLanguage(): LanguageEnum {
    return this.languageState.value ?? LanguageEnum.English;
  }

  set currentLanguage(lang: string | undefined) {
    // Records come in the language of the request.
    void this.apply(lang).then(() => changed());
  }

  changeBodyClass(lang: string): void {
    const rightToLeft = lang === LanguageEnum.Arabic;
    this.body.classList.toggle('rtl', rightToLeft);
    this.body.classList.toggle('ltr', !rightToLeft);
    this.body.ownerDocument.documentElement.lang = lang;
    this.body.ownerDocument.documentElement.dir = rightToLeft ? 'rtl' : 'ltr';
  }

  showLanguages(): void {
    void this.messages.showChoice(
      'menu.chooseLang',
      languages.map(({ code, name }) => ({ value: code, label: name })),
      this.currentLanguage,
      code => this.updateSelectedLanguage(code),
    );
  }

  updateSelectedLanguage(lang: string): void {
    if (lang !== this.currentLanguage) {
      this.changeLanguage(lang);
    }
  }

  /** Starts the app again in the language, behind the splash screen. `isOnlyWay` as for `RestartService`. */
  changeLanguage(lang: string, isOnlyWay?: boolean): void {
    // Where the app goes on all the same, records are read anew in the language, which must hold by then.
    void this.apply(lang).then(() => this.restarts.restart(isOnlyWay));
  }

  private apply(wanted: string | undefined): Promise<unknown> {
    const lang = languages.find(({ code }) => code === wanted)?.code ?? LanguageEnum.English;
    // No fallback language is set: a missing text shows as its key, never in another language.
    const loaded = firstValueFrom(this.translate.use(lang), { defaultValue: undefined });
    StorageManager.set(Constants.languageStorageKey, lang);
    this.changeBodyClass(lang);
    if (lang !== this.languageState.value) {
      this.languageState.next(lang);
    }
    return loaded.catch(error => console.error(error));
  }
}
