import { inject, Injectable, NgModule } from '@angular/core';
import { type PreloadingStrategy, type Route, RouterModule, type Routes } from '@angular/router';
import { EMPTY, from, type Observable, switchMap } from 'rxjs';
import { developmentRoutes } from './development.routes';
import { AuthGuard } from './guards/auth.guard';
import { PublicGuard } from './guards/public.guard';
import { OverlayControllers } from './services/core/overlay-controllers';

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
  private readonly overlays = inject(OverlayControllers);
  /** What tells of a lost network must be there before it is lost, so it comes first. */
  private readonly firstPageStands = atRest().then(() => this.overlays.load());

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (this.loaded.has(route.loadChildren)) {
      return EMPTY;
    }
    this.loaded.add(route.loadChildren);
    return from(this.firstPageStands).pipe(switchMap(load));
  }
}

/** The first page has been drawn, and nothing else is under way. */
function atRest(): Promise<unknown> {
  return new Promise(resolve => {
    const wait = globalThis.requestIdleCallback ?? setTimeout;
    document.addEventListener('ionViewDidEnter', () => wait(resolve, { timeout: 2000 }), {
      capture: true,
      once: true,
    });
  });
}

@NgModule({
  imports: [RouterModule.forRoot(routes, { preloadingStrategy: PreloadOnce })],
  exports: [RouterModule],
})
export class AppRoutingModule {}
