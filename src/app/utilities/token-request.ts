import type { CredentialVm } from '@app/models/sign-in.model';

/** The form-style text that the token endpoint reads for a sign-in. */
export function tokenRequestBody(credential: CredentialVm): string {
  const username = encodeURIComponent(credential.username?.trim() ?? '');
  if (credential.code && !credential.otpValue) {
    return body([
      ['grant_type', 'password'],
      ['code', encodeURIComponent(credential.code)],
      ['username', username],
      ['uaePassProfile', credential.uaePassProfile && profileText(credential.uaePassProfile)],
    ]);
  }
  if (!username) {
    throw new Error('A sign-in needs a user name.');
  }
  return body([
    ['grant_type', 'password'],
    ['username', username],
    // Percent-encoded by whoever took it from the user.
    ['password', credential.password ?? ''],
    ['otpValue', credential.otpValue],
  ]);
}

export function refreshRequestBody(refreshToken: string, username: string): string {
  return body([
    ['grant_type', 'refresh_token'],
    ['refresh_token', encodeURIComponent(refreshToken)],
    ['username', encodeURIComponent(username)],
  ]);
}

function body(fields: [string, string | undefined][]): string {
  return fields
    .filter(([name, value]) => value || name === 'password')
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
}

/** The same JSON, but no value in it can add a field to the body or cut it. */
function profileText(profile: object): string {
  const escapes: Record<string, string> = { '&': '\\u0026', '+': '\\u002b', '%': '\\u0025' };
  return JSON.stringify(profile).replace(/[&+%]/g, sign => escapes[sign]);
}
