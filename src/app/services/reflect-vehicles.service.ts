import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '@environments/environment';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { changes } from '@app/services/calls/news';
import { ApiHelperService } from './core/api-helper.service';

/** Asks the back end to take over the vehicles of the owner's traffic files. */
@Injectable({ providedIn: 'root' })
export class ReflectVehiclesService {
  private readonly apiHelper = inject(ApiHelperService);

  getReflectVehicles(): Observable<ReplyEnvelope> {
    return changes(['vehicles'], this.apiHelper.get(`${environment.apiUrl}reflect-vehicles-registration`));
  }
}
