import { hasSecretBody, redact, redactAddress, redactMessage } from './redaction';

const apiUrl = 'https://toll.test/api/';

describe('the error log', () => {
  it.each([
    ['a password change', { currentPassword: 'old-1', newPassword: 'new-1', note: 'kept' }],
    ['a code', { otp: '445566', otpValue: '445566', identityIndicator: 'abc-1', note: 'kept' }],
    [
      'numbers at any depth',
      { owner: { mobileNumber: '0501', cards: [{ cardNumber: '4111' }] }, note: 'kept' },
    ],
    [
      'a document',
      { attachments: [{ name: 'a.pdf', file: 'data:application/pdf;base64,AAAA' }], note: 'kept' },
    ],
    ['JSON inside a text', { data: '{"access_token":"t-1","userName":"x"}', note: 'kept' }],
    ['JSON with a comment behind it', '{"note":"kept","access_token":"t-1"}<!-- 3 ms -->'],
    ['two documents in a row', '{"otp": "445566"}{"note": "kept", "mobiles": ["0501"]}'],
    ['a record cut off in the middle', '{"note":"kept","identity":{"number":"abc-1"'],
    ['broken JSON inside a text', { text: '<p>{\\"note\\":\\"kept\\",\\"token\\":\\"t-1\\"}' }],
  ])('blanks the secrets of %s', (_, body) => {
    const text = redact(body);
    expect(text).toContain('kept');
    expect(text).not.toMatch(/old-1|new-1|445566|abc-1|0501|4111|base64|t-1/);
  });

  it('blanks the fields of a form-style text', () =>
    expect(redact('grant_type=password&username=u&password=secret')).toBe(
      'grant_type=password&username=u&password=***',
    ));

  it('cuts what is long', () => expect(redact('x'.repeat(50_000))!.length).toBeLessThan(10_100));

  it.each([
    ['https://toll.test/api/login', true],
    ['https://toll.test/api/LOGIN?x=1', true],
    ['https://toll.test/api/additional-information/send-email-otp', true],
    ['https://toll.test/api/wallet-card/add', true],
    ['https://toll.test/api/wallets-add', false],
  ])('knows whether the whole body of %s is secret', (address, isSecret) =>
    expect(hasSecretBody(address)).toBe(isSecret),
  );

  it('keeps the query of the back end only, without its secrets', () => {
    expect(redactAddress(`${apiUrl}lookup?code=EMIRATES&identityNumber=784`, apiUrl)).toBe(
      `${apiUrl}lookup?code=EMIRATES&identityNumber=***`,
    );
    expect(redactMessage('Failure of https://pay.test/order?session=1#x: 0', apiUrl)).toBe(
      'Failure of https://pay.test/order 0',
    );
  });
});
