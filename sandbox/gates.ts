import { text, type Text } from './texts';

export interface TollGate {
  code: string;
  name: Text;
  latitude: number;
  longitude: number;
}

const gate = (code: string, en: string, ar: string, latitude: number, longitude: number): TollGate => ({
  code,
  name: text(en, ar),
  latitude,
  longitude,
});

export const gates: TollGate[] = [
  gate('NORTH_BRIDGE', 'North Bridge', 'الجسر الشمالي', 24.5052, 54.4204),
  gate('ISLAND_BRIDGE', 'Island Bridge', 'جسر الجزيرة', 24.4739, 54.4123),
  gate('HARBOUR_BRIDGE', 'Harbour Bridge', 'جسر الميناء', 24.5228, 54.3921),
  gate('CITY_BRIDGE', 'City Bridge', 'جسر المدينة', 24.4139, 54.4896),
  gate('AIRPORT_ROAD', 'Airport Road', 'طريق المطار', 24.4302, 54.5791),
  gate('COAST_ROAD', 'Coast Road', 'الطريق الساحلي', 24.5446, 54.4812),
  gate('GARDEN_ROAD', 'Garden Road', 'طريق الحدائق', 24.3871, 54.5208),
  // Nobody has passed here yet, nor given it an Arabic name.
  gate('DESERT_ROAD', 'Desert Road', '', 24.3402, 54.6317),
];
