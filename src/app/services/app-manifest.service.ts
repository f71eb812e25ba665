import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '@environments/environment';
import type { AppManifest } from '@app/models/app-manifest.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { ApiHelperService } from './core/api-helper.service';

@Injectable({ providedIn: 'root' })
export class AppManifestService {
  private readonly apiHelper = inject(ApiHelperService);

  get(): Observable<ReplyEnvelope<AppManifest>> {
    return this.apiHelper.get(environment.appManifestUrl + environment.appManifest);
  }
}
