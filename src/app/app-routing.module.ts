import { Injectable, NgModule } from '@angular/core';
import { type PreloadingStrategy, type Route, RouterModule, type Routes } from '@angular/router';
import { EMPTY, type Observable } from 'rxjs';
import { developmentRoutes } from './development.routes';
import { AuthGuard } from './guards/auth.guard';
import { PublicGuard } from './guards/public.guard';

const routes: Routes = [
  {
    path: 'public',
    canActivate: [PublicGuard],
    loadChildren: () => import('./pages/public/public.module').then(m => m.PublicModule),
  },
  {
    path: 'client',
    canActivate: [AuthGuard],
    loadChildren: () => import('./pages/client/client.module').then(m => m.ClientModule),
  },
  {
    path: 'under-maintenance',
    loadChildren: () =>
      import('./pages/under-maintenance/under-maintenance.module').then(m => m.UnderMaintenancePageModule),
  },
  ...developmentRoutes,
];

/** Fetches every lazy module once the first page stands; one that is mounted in several places, once. */
@Injectable({ providedIn: 'root' })
export class PreloadOnce implements PreloadingStrategy {
  private readonly loaded = new Set<Route['loadChildren']>();

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (this.loaded.has(route.loadChildren)) {
      return EMPTY;
    }
    this.loaded.add(route.loadChildren);
    return load();
  }
}

@NgModule({
  imports: [RouterModule.forRoot(routes, { preloadingStrategy: PreloadOnce })],
  exports: [RouterModule],
})
export class AppRoutingModule {}
