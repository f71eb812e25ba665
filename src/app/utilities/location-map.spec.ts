import { addressText, locationQuery, readLocation } from './location-map';

describe('a place in the address of a page', () => {
  const place = { lat: 25.2, long: -179.5, title: 'Al "Wasl" Road & Co, دبي' };

  it('comes out as it went in', () => {
    expect(readLocation(locationQuery(place).location)).toEqual(place);
  });

  it.each([
    null,
    '',
    '25.2,55.3',
    'null',
    '[25.2, 55.3]',
    '{"lat": "25.2", "long": 55.3, "title": ""}',
    '{"lat": 25.2, "title": ""}',
    '{"lat": 90.1, "long": 55.3, "title": ""}',
    '{"lat": 25.2, "long": -180.1, "title": ""}',
    '{"lat": 1e999, "long": 55.3, "title": ""}',
    '{"lat": 25.2, "long": 55.3, "title": {"toString": 1}}',
  ])('%s is none', query => {
    expect(readLocation(query)).toBeUndefined();
  });
});

describe('addressText', () => {
  const nothing = {
    subThoroughfare: '',
    thoroughfare: '',
    locality: '',
    administrativeArea: '',
    countryName: '',
  };

  it.each([
    [{ subThoroughfare: '7', thoroughfare: 'Beach Road', locality: 'Dubai' }, '7 Beach Road, Dubai, , '],
    [{}, ''],
  ])('%j is "%s"', (parts, text) => expect(addressText({ ...nothing, ...parts })).toBe(text));
});
