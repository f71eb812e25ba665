import type { Paged } from '@app/models/reply-envelope.model';
import { z } from 'zod';
import { readFilters, type Filters } from './filters';

/** The body of a paged search. */
export const criteria = z.object({
  pageNo: z.number(),
  pageSize: z.number(),
  desc: z.boolean().optional(),
  searchFilters: z.record(z.string(), z.unknown()),
});

/** The body of the few searches that know no pages. */
export const filterOnly = criteria.pick({ searchFilters: true });

/** However many are asked for. */
export const largestPage = 10;

/** One page of the records that the filters let through; page 0 of size 0 holds all. */
export function paged<T>(
  { pageNo, pageSize, searchFilters }: z.infer<typeof criteria>,
  records: T[],
  fits: (record: T, filter: Filters) => boolean = () => true,
): Paged<T> {
  const filter = readFilters(searchFilters);
  const found = records.filter(record => fits(record, filter));
  const size = Math.min(pageSize, largestPage);
  const items = size === 0 ? found : found.slice((pageNo - 1) * size, pageNo * size);
  return { items, totalCount: found.length };
}

/** Nobody promises an order. The lists of the app find the newest first, whoever looks for a record the oldest. */
export const inOrder = <T>(newestFirst: T[], isForList: boolean): T[] =>
  isForList ? newestFirst : [...newestFirst].reverse();

/** True when the filter isn't set, or the value is the wanted one. */
export const equals = (wanted: string | undefined, value: unknown): boolean =>
  wanted === undefined || String(value).toLowerCase() === wanted.toLowerCase();

/** True when the time lies in the window; an absent end doesn't bound it. */
export const within = (time: string, from: string | undefined, to: string | undefined): boolean =>
  (!from || Date.parse(time) >= Date.parse(from)) && (!to || Date.parse(time) <= Date.parse(to));

/** A time as a date picker writes it, with or without a zone. */
export const time = z.string().refine(value => !Number.isNaN(Date.parse(value)), 'is no time');
