import { Injectable } from '@angular/core';
import type { RoadServiceSubmission } from '@app/models/road-report.model';
import { ServiceBase, type Reply } from './service-base';

@Injectable({ providedIn: 'root' })
export class RoadServicePatrolService extends ServiceBase {
  submitRoadServicePatrol(caseRoadServicePatrol: RoadServiceSubmission, containerIds?: string[]): Reply {
    return this.post('add-road-service-request', caseRoadServicePatrol, containerIds);
  }
}
