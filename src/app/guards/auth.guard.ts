import { inject, Injectable } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';
import { AuthenticationService } from '@app/services/core/authentication.service';

/** Sends those who are not signed in to the signed-out area. */
@Injectable({ providedIn: 'root' })
export class AuthGuard implements CanActivate {
  private readonly authentication = inject(AuthenticationService);
  private readonly router = inject(Router);

  canActivate(): boolean | UrlTree {
    return this.authentication.isAuthenticated() || this.router.parseUrl('/public');
  }
}
