import type { CredentialVm } from '@app/models/sign-in.model';
import { refreshRequestBody, tokenRequestBody } from './token-request';

const grant = 'grant_type=password';

describe('the body of a token request', () => {
  it.each<[string, Partial<CredentialVm>, string]>([
    [
      'a password, encoded by whoever took it',
      { username: ' a+b@c.ae ', password: 'p%26w' },
      `${grant}&username=a%2Bb%40c.ae&password=p%26w`,
    ],
    [
      'a one-time code, which leaves out a provider code',
      { username: 'u', password: 'p', otpValue: '123456', code: 'x' },
      `${grant}&username=u&password=p&otpValue=123456`,
    ],
    ['a provider code alone', { code: 'abc' }, `${grant}&code=abc`],
    [
      'a profile whose name can add no field',
      { code: 'abc', username: 'u', uaePassProfile: { name: 'A&otpValue=1+%26' } },
      `${grant}&code=abc&username=u&uaePassProfile={"name":"A\\u0026otpValue=1\\u002b\\u002526"}`,
    ],
  ])('carries %s', (_, credential, body) =>
    expect(tokenRequestBody({ grant_type: 'password', ...credential })).toBe(body),
  );

  it('is not made without a user name', () =>
    expect(() => tokenRequestBody({ grant_type: 'password', password: 'p' })).toThrow());

  it('keeps a plus sign in the refresh token and the user name', () =>
    expect(refreshRequestBody('a+b', 'c+d@e')).toBe(
      'grant_type=refresh_token&refresh_token=a%2Bb&username=c%2Bd%40e',
    ));
});
