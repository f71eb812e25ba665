import { ParkingTypesEnum } from '@app/enum/parking-types.enum';

export interface ParkingDuration {
  /** Hours. */
  period: number;
  /** In dirhams, as a forecast: what is charged is up to the back end. */
  amount: number;
}

/** What can be bought in each type of parking zone. */
export const parkingDurations: Record<string, ParkingDuration[]> = {
  [ParkingTypesEnum.Standard]: [...hourly(7, 2), { period: 24, amount: 15 }],
  [ParkingTypesEnum.Premium]: hourly(4, 3),
};

function hourly(longest: number, price: number): ParkingDuration[] {
  return Array.from({ length: longest }, (_, index) => ({ period: index + 1, amount: (index + 1) * price }));
}
