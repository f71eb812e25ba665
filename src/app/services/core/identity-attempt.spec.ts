import { IdentityAttempt } from './identity-attempt';

describe('the way back from the identity provider', () => {
  const cancelled = { refusal: 'login.uaePassCancelledOnApp' };
  const failed = { refusal: 'login.unableToSignIn' };
  let state: string;

  beforeEach(() => {
    localStorage.clear();
    state = new IdentityAttempt().start();
  });

  /** The phone may have ended the app meanwhile: each way back meets a new instance. */
  const finish = (query: string) => new IdentityAttempt().finish(new URLSearchParams(query));

  it.each([
    ['the code first', () => `code=abc&state=${state}`, { code: 'abc' }],
    ['the state first', () => `state=${state}&code=abc&more=1`, { code: 'abc' }],
    ['a code with signs', () => `code=a-b_c.d~e&state=${state}`, { code: 'a-b_c.d~e' }],
    ['no state at all', () => 'code=abc', failed],
    ['a code that ends in "="', () => `code=abc%3D%3D&state=${state}`, { code: 'abc==' }],
    ['another state', () => 'code=abc&state=another', failed],
    ['a code that could leave its place in an address', () => `code=..%2Fclient&state=${state}`, failed],
    ['no code', () => `state=${state}`, failed],
    ['a cancelled sign-in', () => `state=${state}&error=cancelledOnApp`, cancelled],
    ['an error beside a code', () => `code=abc&error=access_denied&state=${state}`, failed],
  ])('knows %s', (_, query, result) => expect(finish(query())).toEqual(result));

  it('outlasts a link that somebody else has made', () => {
    finish('code=theirs');
    expect(finish(`code=abc&state=${state}`)).toEqual({ code: 'abc' });
  });

  it('counts once', () => {
    finish(`code=abc&state=${state}`);
    expect(finish(`code=def&state=${state}`)).toBeUndefined();
  });

  it('counts only while an attempt is pending, which ends by itself', () => {
    vi.useFakeTimers({ now: Date.now() + 16 * 60_000 });
    expect(finish(`code=abc&state=${state}`)).toBeUndefined();
    vi.useRealTimers();
  });

  it('gives an accepted code away once, and never another', () => {
    const attempt = new IdentityAttempt();
    attempt.finish(new URLSearchParams({ code: 'abc', state }));
    expect(['abc', 'abc'].map(code => attempt.takeCode(code))).toEqual([true, false]);
    expect(attempt.takeCode('')).toBe(false);
  });
});
