export enum LanguageEnum {
  Arabic = 'ar',
  English = 'en',
  French = 'fr',
  Italian = 'it',
  Chinese = 'zh',
  Russian = 'ru',
  Spain = 'es',
  Tagalog = 'tl',
  Urdu = 'ur',
}

export interface LanguageChoice {
  code: LanguageEnum;
  /** In its own language and script, never translated. */
  name: string;
}

/** In the order of the choosers. */
export const languages: readonly LanguageChoice[] = [
  { code: LanguageEnum.Arabic, name: 'العربية' },
  { code: LanguageEnum.English, name: 'English' },
  { code: LanguageEnum.Italian, name: 'Italiano' },
  { code: LanguageEnum.French, name: 'Français' },
  { code: LanguageEnum.Chinese, name: '中文' },
  { code: LanguageEnum.Russian, name: 'Русский' },
  { code: LanguageEnum.Spain, name: 'Español' },
  { code: LanguageEnum.Tagalog, name: 'Tagalog' },
  { code: LanguageEnum.Urdu, name: 'اردو' },
];
