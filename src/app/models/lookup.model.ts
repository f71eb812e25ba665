import type { Id } from './id.model';

export interface LookupItemLanguage {
  languageCode: string;
  languageValue: string;
}

/** An item of a lookup table. */
export interface Lookup {
  id?: Id;
  code: string;
  /** In the language that the request named. */
  name: string;
  names?: LookupItemLanguage[];
  /** The item's id in an outside system. */
  externalId?: Id;
  /** The plate prefix that the colour picker shows in place of the name; never sent by the back end. */
  alias?: string;
}

export interface PlateLookupFilter {
  plateSourceCode?: string;
  plateKindCode?: string;
  excludeLookupByOtherVehicles: boolean;
}

/** An entry of a select list. */
export interface SelectItem {
  key: string;
  value: string;
}
