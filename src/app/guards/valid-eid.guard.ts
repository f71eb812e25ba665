import { inject, Injectable } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';

/** Parking permits are for holders of an Emirates ID. */
@Injectable({ providedIn: 'root' })
export class ValidEidGuard implements CanActivate {
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);

  canActivate(): boolean {
    const isValid = /^784\d*$/.test(this.authentication.getUserProfile()?.identityNumber ?? '');
    if (!isValid) {
      void this.messages.showErrorToast('errors.invalidEid');
    }
    return isValid;
  }
}
