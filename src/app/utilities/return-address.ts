/**
 * A page that shows a result can stand below many others: back leads to the first of these that its address holds, or
 * to the dashboard.
 */
export function returnAddress(address: string, pages: string[]): string {
  const page = pages.find(name => address.toLowerCase().includes(name)) ?? 'home';
  return `client/${page}`;
}
