import { inject, Injectable } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { AuthenticationService } from '@app/services/core/authentication.service';

/** Keeps those who are signed in on the page where they are. */
@Injectable({ providedIn: 'root' })
export class PublicGuard implements CanActivate {
  private readonly authentication = inject(AuthenticationService);

  canActivate(): boolean {
    return !this.authentication.isAuthenticated();
  }
}
