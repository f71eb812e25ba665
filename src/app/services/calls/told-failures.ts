const told = new WeakSet<object>();

/** Marks a failure that the user has heard of, or that needs no word, so that nobody tells it again. */
export function markTold<T extends object>(failure: T): T {
  told.add(failure);
  return failure;
}

/** For who finds out first what became of the call: said at once, it keeps the word back that was about to be told. */
export function markUntold(failure: unknown): void {
  told.delete(failure as object);
}

export function isTold(failure: unknown): boolean {
  return typeof failure === 'object' && !!failure && told.has(failure);
}
