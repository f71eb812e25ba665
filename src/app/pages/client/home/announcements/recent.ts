import { readDate } from '@app/utilities/dates';

const dayMs = 86_400_000;

/** Of the last three days, to the nearest whole day. */
export function isRecent(createDate: string, now = Date.now()): boolean {
  const date = readDate(createDate);
  return !!date && Math.round((now - date.getTime()) / dayMs) <= 3;
}
