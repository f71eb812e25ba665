// What both the sign-in page and the dashboard need. As part of the first load it takes no requests of its own.
import './components/challenge/challenge.component';
import './directives/password-toggle.directive';
import './pages/base.component';
import './services/core/grant-steps.service';
import './services/core/identity-provider.service';
import './utilities/custom-validators';
import { Constants } from './constants';
import { StorageManager } from './utilities/storage-manager';

/** Asks for the page that will most probably open, while the framework starts and the sign-in is checked. */
export function fetchFirstPage(): void {
  const pages = StorageManager.get(Constants.tokenStorageKey)
    ? [import('./pages/client/client.module'), import('./pages/client/home/home.module')]
    : [import('./pages/public/public.module'), import('./pages/public/login/login.module')];
  // Without it the router asks again, and tells a failure.
  void Promise.allSettled(pages);
}
