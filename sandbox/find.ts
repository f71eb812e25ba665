import type { Id } from '@app/models/id.model';
import { z } from 'zod';
import { Refusal } from './refusal';
import { text } from './texts';

/** Ids come as numbers or as texts. */
export const id = z.union([z.number(), z.string().min(1)]);

/** The record with that id; refused when these records don't hold it, whoever else may. */
export function byId<T extends { id: Id }>(records: T[], wanted: Id | undefined): T {
  const found = records.find(record => String(record.id) === String(wanted));
  if (!found)
    throw new Refusal(text('This entry was not found.', 'لم يتم العثور على هذا السجل.'), 'NOT_FOUND');
  return found;
}

/** Each record once, however often its id was sent. */
export const allById = <T extends { id: Id }>(records: T[], wanted: Id[]): T[] => [
  ...new Set(wanted.map(id => byId(records, id))),
];
