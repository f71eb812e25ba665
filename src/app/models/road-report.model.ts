import type { PlateEntry } from './other-vehicle.model';

/** Its fields are sent in this order. */
export class RoadServiceSubmission {
  issueDescription = '';
  latitude = '';
  longitude = '';
  name = '';
  mobileNumber = '';
  location = '';
  reportType?: string;
}

/** The state of the obstruction report's form. */
export interface VehicleObstructionSubmission extends PlateEntry {
  obstructionType?: string;
}

export interface VehicleObstructionRequest {
  obstructionType: string;
  plateColor: string;
  plateNumber: string;
  plateSource: string;
  plateType: string;
}
