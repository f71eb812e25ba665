import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { environment } from '@environments/environment';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { ServiceEvaluation } from '@app/models/service-evaluation.model';
import { ApiHelperService } from './core/api-helper.service';

@Injectable({ providedIn: 'root' })
export class DashboardService {
  private readonly apiHelper = inject(ApiHelperService);

  isApplicationUnderMaintenance(
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Observable<ReplyEnvelope<boolean>> {
    return this.apiHelper.get(
      `${environment.apiUrl}is-application-under-maintenance`,
      null,
      this.apiHelper.getInterceptorHeaders(flags),
      containerIds,
    );
  }

  addServiceEvaluation(serviceEvaluation: ServiceEvaluation): Observable<ReplyEnvelope> {
    return this.apiHelper.post(`${environment.apiUrl}add-service-evaluation`, serviceEvaluation);
  }
}
