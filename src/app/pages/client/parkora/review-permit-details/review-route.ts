import type { Route } from '@angular/router';

/** The end of both wizards, below their last steps. */
export const reviewRoute: Route = {
  path: 'review-permit-details',
  loadChildren: () => import('./review-permit-details.module').then(m => m.ReviewPermitDetailsPageModule),
};
