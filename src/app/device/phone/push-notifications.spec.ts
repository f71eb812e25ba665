/*
 * Checks that readNotification brings the extras into one form, however each system delivers them,
 * and survives broken or absent data.
 */
import { readNotification } from './push-notifications';

describe('readNotification', () => {
  const extras = { Type: 'Fine', Id: 7 };

  it.each([
    ['Android text', { Extra: JSON.stringify(extras) }, { Extra: extras }],
    ['an object', { Extra: extras }, { Extra: extras }],
    ['text that is no JSON', { Extra: '{Type' }, {}],
    ['iOS text', { data: '{"Extra":"{}"}' }, { data: '{"Extra":"{}"}' }],
    ['an iOS object', { data: { Extra: '{}' } }, { data: '{"Extra":"{}"}' }],
    ['no data', undefined, {}],
  ])('takes extras that come as %s', (_, data, expected) => {
    // toEqual passes over undefined properties, so an expected {} means that neither "data" nor
    // "Extra" holds anything.
    expect(readNotification({ title: 'New fine', data }, false)).toEqual({
      title: 'New fine',
      additionalData: { foreground: false, ...expected },
    });
  });
});
