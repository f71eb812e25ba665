import { inject } from '@angular/core';
import { Router } from '@angular/router';

/** The list of permits above the page that is about to open: it stands at several addresses. For `needs`. */
export function permitsAddress(): string {
  const { url } = inject(Router);
  return url.replace(/(\/all-permits)\b.*/, '$1');
}
