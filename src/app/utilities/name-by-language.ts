import { LanguageEnum } from '@app/enum/language.enum';

/**
 * Records know two names: the Arabic one serves Arabic, the English one every other language. Where only one is filled in,
 * it serves all.
 */
export function nameByLanguage<T>(language: string, arabicName: T, englishName: T): T {
  return language === LanguageEnum.Arabic ? arabicName || englishName : englishName || arabicName;
}
