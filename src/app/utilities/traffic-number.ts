/** How many digits a traffic number of an emirate has. `code` is one of the emirates' table. */
export function trafficNumberLength(code?: string | null): number {
  return code === 'DUBAI' ? 8 : 10;
}
