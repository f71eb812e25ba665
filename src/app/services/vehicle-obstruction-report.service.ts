import { Injectable } from '@angular/core';
import type { VehicleObstructionRequest } from '@app/models/road-report.model';
import { ServiceBase, type Reply } from './service-base';

@Injectable({ providedIn: 'root' })
export class VehicleObstructioReportService extends ServiceBase {
  submitVehicleObstructionReport(
    caseVehicleObstructioReport: VehicleObstructionRequest,
    containerIds?: string[],
  ): Reply {
    return this.post('add-vehicle-obstruction-report', caseVehicleObstructioReport, containerIds);
  }
}
