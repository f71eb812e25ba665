import { inject, Injectable, NgModule } from '@angular/core';
import { type PreloadingStrategy, type Route, RouterModule, type Routes } from '@angular/router';
import { catchError, EMPTY, from, type Observable, switchMap } from 'rxjs';
import { developmentRoutes } from './development.routes';
import { AuthGuard } from './guards/auth.guard';
import { PublicGuard } from './guards/public.guard';
import { PublicModule } from './pages/public/public.module';
import { OverlayControllers } from './services/core/overlay-controllers';
import { firstPageStands } from './utilities/first-page-stands';

const routes: Routes = [
  {
    path: 'public',
    canActivate: [PublicGuard],
    // Small, and needed at once by whoever isn't signed in: a part of the first load.
    loadChildren: () => PublicModule,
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
  private readonly overlaysLoaded = firstPageStands
    .then(() => this.overlays.load())
    .catch(error => console.warn(error));

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (this.loaded.has(route.loadChildren)) {
      return EMPTY;
    }
    this.loaded.add(route.loadChildren);
    return from(this.overlaysLoaded).pipe(
      switchMap(load),
      catchError(error => {
        // The others follow all the same, and this one is asked for again after the next step.
        console.warn(error);
        this.loaded.delete(route.loadChildren);
        return EMPTY;
      }),
    );
  }
}

@NgModule({
  imports: [RouterModule.forRoot(routes, { preloadingStrategy: PreloadOnce })],
  exports: [RouterModule],
})
export class AppRoutingModule {}
