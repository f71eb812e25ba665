// What both the sign-in page and the dashboard need. As part of the first load it takes no requests of its own.
import './enum/content.enum';
import './enum/payment-status.enum';
import './guards/valid-eid.guard';
import './pages/base.component';
import './services/content.service';
import './services/core/grant-steps.service';
import './services/core/identity-provider.service';
import './services/core/sign-out.service';
import './services/core/tour-content.service';
import './services/fine.service';
import './services/transaction.service';
import './services/vehicle.service';
import './services/wallet.service';
import './utilities/amounts';
import './utilities/dates';
import './utilities/wallets';
import './utilities/western-digits';
import { Constants } from './constants';
import { StorageManager } from './utilities/storage-manager';

/** Asks for the dashboard, if it will most probably open, while the framework starts and the sign-in is checked. */
export function fetchDashboard(): void {
  if (StorageManager.get(Constants.tokenStorageKey)) {
    // Without it the router asks again, and tells a failure.
    void Promise.allSettled([
      import('./pages/client/client.module'),
      import('./pages/client/home/home.module'),
    ]);
  }
}
