import type { Routes } from '@angular/router';

/** Pages for developers; a development build puts its own table in place of this one. */
export const developmentRoutes: Routes = [
  { path: 'style', loadComponent: () => import('./style/style.page').then(m => m.StylePage) },
  { path: 'payment', loadComponent: () => import('./payment/payment.page').then(m => m.PaymentPage) },
];
