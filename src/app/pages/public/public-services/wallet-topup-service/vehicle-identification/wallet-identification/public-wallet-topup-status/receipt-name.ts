/** A file's name made from a payment's reference, which may hold signs that no name can. */
export function receiptName(reference: string): string {
  const name = reference
    .replace(/[^\p{L}\p{N}._-]/gu, '')
    .replace(/\.{2,}/g, '.')
    .replace(/^\.|\.$/g, '');
  return name || 'receipt';
}
