import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Constants } from '@app/constants';
import { AppInfo } from '@app/device/app-info';
import { AppStore } from '@app/device/app-store';
import { DevicePlatform } from '@app/device/platform';
import type { AppManifest } from '@app/models/app-manifest.model';
import { AppManifestService } from '@app/services/app-manifest.service';
import { StorageManager } from '@app/utilities/storage-manager';
import { MessagesService } from './messages.service';

/** Reads the back end's settings for this app and asks for an update where there is one. */
@Injectable({ providedIn: 'root' })
export class AppVersionService {
  private readonly manifests = inject(AppManifestService);
  private readonly appInfo = inject(AppInfo);
  private readonly appStore = inject(AppStore);
  private readonly platform = inject(DevicePlatform);
  private readonly messages = inject(MessagesService);
  private isAsking = false;

  async checkForUpdates(): Promise<void> {
    const manifest = await this.getAppManifest();
    // The comparison of versions is no part of the first load.
    const { updateFor } = await import('@app/utilities/app-update');
    const update = manifest ? updateFor(await this.getStoreVersion(), manifest, this.platform.kind) : 'none';
    if (update === 'none' || this.isAsking) {
      return;
    }
    this.isAsking = true;
    await (update === 'forced' ? this.requiredGoToStore() : this.optionalGoToStore()).finally(
      () => (this.isAsking = false),
    );
  }

  async getAppManifest(): Promise<AppManifest | undefined> {
    const reply = await firstValueFrom(this.manifests.get()).catch(() => undefined);
    if (!reply?.isSuccess) {
      return undefined;
    }
    const timeout = Number(reply.data?.paymentTimeoutMS ?? NaN);
    StorageManager.set(Constants.paymentTimeoutStorageKey, Number.isFinite(timeout) ? timeout : null);
    return reply.data;
  }

  getStoreVersion(): Promise<string | undefined> {
    return this.appInfo.version().catch(() => undefined);
  }

  async requiredGoToStore(): Promise<void> {
    StorageManager.set(Constants.requiredUpdateStorageKey, true);
    await this.messages.showAgreeConfirmAlert(
      'general.storeUpdateTitle',
      'general.storeUpdateBody',
      'general.update',
      () =>
        this.platform.kind === 'ios'
          ? this.appStore.openWebPage(Constants.storeIosAppId)
          : this.appStore.openPage(Constants.storeAndroidAppId),
    );
  }

  async optionalGoToStore(): Promise<void> {
    await this.messages.showConfirmAlert(
      'general.storeUpdateTitle',
      'general.storeUpdateBody',
      'general.update',
      'general.later',
      () =>
        this.appStore.openPage(
          this.platform.kind === 'android' ? Constants.storeAndroidAppId : Constants.storeIosAppId,
        ),
    );
  }
}
