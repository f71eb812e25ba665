import {
  internationalMobileNumber,
  localMobileNumber,
  mobileNumber,
  readMobileNumber,
} from './mobile-number';

describe('mobile numbers', () => {
  it.each([
    ['0501234567', true],
    ['581234567', true],
    ['0531234567', false],
    ['05012345678', false],
    ['00971501234567', false],
    ['050-1234567', false],
  ])('%s counts as one: %s', (typed, isOne) => expect(mobileNumber.test(typed)).toBe(isOne));

  it.each([
    ['+971 50 123 4567', '0501234567'],
    ['\u202a+971 (0)50-123.4567\u202c', '0501234567'],
    ['00971501234567', '0501234567'],
    ['٠٥٠ ١٢٣ ٤٥٦٧', '0501234567'],
    ['501234567', '501234567'],
    ['+44 7911 123456', '00447911123456'],
  ])('reads %s as %s', (copied, read) => expect(readMobileNumber(copied)).toBe(read));

  it.each([
    ['0501234567', '00971501234567', '0501234567'],
    ['501234567', '00971501234567', '0501234567'],
    ['971501234567', '971501234567', '971501234567'],
  ])('%s goes out as %s and comes back as %s', (typed, sent, shown) => {
    expect(internationalMobileNumber(typed)).toBe(sent);
    expect(localMobileNumber(sent)).toBe(shown);
    expect(localMobileNumber(typed)).toBe(shown);
  });
});
