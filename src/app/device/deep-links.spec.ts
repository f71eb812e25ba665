import { readDeepLink } from './deep-links';

describe('readDeepLink', () => {
  it.each([
    ['wayl://wayl-mobile-login?code=a%2Bb&state=1', '/wayl-mobile-login', 'a+b'],
    ['wayl://wayl-mobile-login/?code=1#top', '/wayl-mobile-login', '1'],
    ['wayl://', '', null],
    ['wayl:///', '/', null],
    ['https://toll.example/waylmobile?code=2', '/waylmobile', '2'],
  ])('reads %s', (url, path, code) => {
    const link = readDeepLink(url);
    expect(link.path).toBe(path);
    expect(link.query.get('code')).toBe(code);
  });
});
