import { platePrefixOf, plateColorText } from './plate-prefix';

describe('plate prefixes', () => {
  it.each([
    ['UTS_VEHICLE_PLATE_COLOR_N', 'N'],
    ['UTS_VEHICLE_PLATE_COLOR_90', 'Y'],
    ['UTS_VEHICLE_PLATE_COLOR_NINTEENTH_CATEGORY', '19'],
    ['UTS_VEHICLE_PLATE_COLOR_49', '49'],
    ['UTS_VEHICLE_PLATE_COLOR_FIFTIETH_CATEGORY', '50'],
    ['uts_vehicle_plate_color_aa', 'AA'],
    ['UTS_VEHICLE_PLATE_COLOR_EXPORT', undefined],
  ])('%s', (code, prefix) => expect(platePrefixOf(code)).toBe(prefix));

  it('shows the name of a colour that has no prefix', () => {
    expect(plateColorText({ code: 'UTS_VEHICLE_PLATE_COLOR_EXPORT', name: 'Export' })).toBe('Export');
  });
});
