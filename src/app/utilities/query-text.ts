/** "name=value&…" of a record's fields: dates in ISO 8601, everything else in its plain text form. */
export function queryText(fields: object): string {
  return Object.entries(fields)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(plainText(value))}`)
    .join('&');
}

function plainText(value: unknown): string {
  return value instanceof Date ? value.toISOString() : String(value);
}
