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

  private returnFromIdentityProvider(query: URLSearchParams): void {
    const { identityAttempt } = this.authentication;
    if (!identityAttempt.isPending) {
      return;
    }
    const error = query.get('error');
    if (error === 'cancelledOnApp') {
      identityAttempt.cancel();
      this.openSignIn(error);
    } else if (!error && identityAttempt.accept(query.get('code'), query.get('state'))) {
      this.openSignIn(query.get('code') as string);
    } else {
      identityAttempt.cancel();
      void this.messages.showErrorToast('login.unableToSignIn');
    }
  }

  private openSignIn(code: string): void {
    void this.router.navigate(['/public', 'login', 'code', code], { skipLocationChange: true });
  }
}
