import type { Lookup } from '@app/models/lookup.model';

/** An item's name in that language, else the one in the language of the request. */
export function localizedName({ names, name, code }: Lookup, language: string): string {
  return names?.find(({ languageCode }) => languageCode === language)?.languageValue || name || code;
}
