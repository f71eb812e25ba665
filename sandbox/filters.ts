import { Refusal } from './refusal';
import { text } from './texts';

/** Reads a query or a filter record: names without regard to case; what is null or empty doesn't filter. */
export type Filters = (name: string) => string | undefined;

export function readFilters(record: unknown): Filters {
  const values = new Map(
    Object.entries((record as Record<string, unknown>) ?? {})
      .filter(([, value]) => value !== null && value !== undefined && value !== '')
      .map(([name, value]) => [name.toLowerCase(), String(value)]),
  );
  return name => values.get(name.toLowerCase());
}

/** A part of the query without which there is no answer. */
export function needed(query: Filters, name: string): string {
  const value = query(name);
  if (value === undefined) {
    throw new Refusal(
      text(`"${name}" is missing in the query.`, `"${name}" مفقود في الطلب.`),
      'INVALID_QUERY',
    );
  }
  return value;
}
