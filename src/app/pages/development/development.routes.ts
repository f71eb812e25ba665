import type { Routes } from '@angular/router';
import { AuthGuard } from '@app/guards/auth.guard';
import { features } from '@app/pages/client/features';

/** Pages for developers; a development build puts its own table in place of this one. */
export const developmentRoutes: Routes = [
  { path: 'style', loadComponent: () => import('./style/style.page').then(m => m.StylePage) },
  {
    path: 'client/style/pieces',
    canActivate: [AuthGuard],
    loadComponent: () => import('./pieces/pieces.page').then(m => m.PiecesPage),
  },
  {
    // Behind the sign-in, and without "vehicles" in its address, which changes where the vehicle card leads.
    path: 'client/style/plates',
    canActivate: [AuthGuard],
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () => import('./plates/plates.page').then(m => m.PlatesPage),
      },
      { path: 'vehicles', loadChildren: features.vehicles },
    ],
  },
];
