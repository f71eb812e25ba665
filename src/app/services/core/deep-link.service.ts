import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { DeepLink } from '@app/device/deep-links';
import { AuthenticationService } from './authentication.service';
import { MessagesService } from './messages.service';

/** What a link into the app does. Most only bring it to the front. */
@Injectable({ providedIn: 'root' })
export class DeepLinkService {
  private readonly router = inject(Router);
  private readonly authentication = inject(AuthenticationService);
  private readonly messages = inject(MessagesService);

  follow({ path, query }: DeepLink): void {
    if (path === '/wayl-mobile-login') {
      this.returnFromIdentityProvider(query);
    } else if (!['', '/', '/waylmobile'].includes(path)) {
      console.warn("Got a deeplink that didn't match", path);
    }
  }

  /** The code goes on in the address of the sign-in page, which alone signs nobody in. */
  private returnFromIdentityProvider(query: URLSearchParams): void {
    const result = this.authentication.identityAttempt.finish(query);
    if (result && 'code' in result) {
      void this.router.navigate(['/public', 'login', 'code', result.code], { skipLocationChange: true });
    } else if (result) {
      void this.messages.showErrorToast(result.refusal);
    }
  }
}
