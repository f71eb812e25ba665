import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '@environments/environment';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { AppManifest } from '@app/models/app-manifest.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { ApiHelperService } from './core/api-helper.service';

@Injectable({ providedIn: 'root' })
export class AppManifestService {
  private readonly apiHelper = inject(ApiHelperService);

  /** Nobody has asked for it, so nobody hears that it has failed. */
  get(): Observable<ReplyEnvelope<AppManifest>> {
    const headers = this.apiHelper.getInterceptorHeaders([InterceptorEnums.IgnoreError]);
    return this.apiHelper.get(environment.appManifestUrl + environment.appManifest, null, headers);
  }
}
