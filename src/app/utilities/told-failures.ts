const told = new WeakSet<object>();

/** Marks a failure that the user has heard of, or that needs no word, so that nobody tells it again. */
export function markTold<T extends object>(failure: T): T {
  told.add(failure);
  return failure;
}

export function isTold(failure: unknown): boolean {
  return typeof failure === 'object' && !!failure && told.has(failure);
}
