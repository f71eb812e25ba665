/*
 * Answers requests for code lists in the language of the caller. Three of the routes hand a code
 * to one shared helper that returns a whole table, while plate kinds and colours are narrowed by
 * the plate source and kind in the query.
 */
import { z } from 'zod';
import type { Family } from '../api';
import { colorsOf, kindsOf, lookup, tables, type LookupItem } from '../lookups';
import { Refusal } from '../refusal';
import { text, type Language } from '../texts';

export const lookups: Family = api => {
  api.open.get('lookup-items-by-lookup-code', ({ query, language }) => items(query('lookupCode'), language));

  api.open.post(
    'search-lookup-items-by-code',
    z.object({ code: z.string(), excludeLookupByOtherVehicles: z.boolean() }),
    ({ body, language }) => items(body.code, language),
  );

  api.open.get('get-mapped-plate-sources', ({ language }) => items('UTS_VEHICLE_PLATE_SOURCE', language));

  api.open.get('get-plate-kinds', ({ query, language }) =>
    kindsOf(query('plateSourceCode')).map(item => lookup(item, language)),
  );

  api.open.get('get-plate-colors', ({ query, language }) =>
    colorsOf(query('plateSourceCode'), query('plateKindCode')).map(item => lookup(item, language)),
  );
};

function items(code: string | undefined, language: Language) {
  // The cast lets a caller's string serve as a key, so the result must be tested: a code without a
  // table ends in a refusal.
  const table = (tables as Record<string, LookupItem[]>)[code ?? ''];
  if (!table)
    throw new Refusal(text(`There is no lookup "${code}".`, `لا توجد قائمة "${code}".`), 'NO_LOOKUP');
  return table.map(item => lookup(item, language));
}
