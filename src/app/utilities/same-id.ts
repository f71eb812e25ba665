import type { Id } from '@app/models/id.model';

/** Addresses carry as text what the back end may give as a number. No id equals nothing. */
export function sameId(one?: Id | null, other?: Id | null): boolean {
  return !!one && !!other && String(one) === String(other);
}
