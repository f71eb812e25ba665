import { formatDate } from '@angular/common';
import { readDate } from '@app/utilities/dates';

/**
 * "20/11/2025 10:15" by the phone's clock. Texts of another form show as they came: browsers would take 05/11 for the
 * 11th of May.
 */
export function caseDate(text?: string | null): string {
  const date = /^\d{4}-/.test(text ?? '') ? readDate(text) : undefined;
  return date ? formatDate(date, 'dd/MM/yyyy HH:mm', 'en') : text || '-';
}
