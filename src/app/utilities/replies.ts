import type { ReplyEnvelope } from '@app/models/reply-envelope.model';

/** What has come by another road, in the shape of the back end's replies. */
export function succeeded<T>(data: T): ReplyEnvelope<T> {
  return { isSuccess: true, data };
}

/** The back end's own text of a refusal; none when it gave no reason. */
export function firstError(reply?: ReplyEnvelope | null): string | undefined {
  return reply?.errors?.[0]?.message;
}

/** The back end gives the same id as a number here and as a text there. Two missing ids are not the same. */
export function sameId(
  a: string | number | null | undefined,
  b: string | number | null | undefined,
): boolean {
  return a != null && b != null && String(a) === String(b);
}
