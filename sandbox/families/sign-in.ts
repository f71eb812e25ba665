import { BareReply, type Family } from '../api';
import { Refusal } from '../refusal';
import type { Account } from '../state';
import { text } from '../texts';
import type { Session, World } from '../world';

const wrongPassword = () =>
  new Refusal(
    text('The user name or the password is not correct.', 'اسم المستخدم أو كلمة المرور غير صحيحة.'),
    'INVALID_CREDENTIALS',
  );

export const signIn: Family = api => {
  // Its refusals are the back end's own document directly followed by the standard one: together no JSON.
  api.refuseAs('login', (refusal, language) => {
    const errors = refusal.text ? [{ Code: refusal.code, Message: refusal.text[language] }] : [];
    return new BareReply(JSON.stringify({ Errors: errors }) + '{"error":"invalid_grant"}', 400);
  });

  api.open.post('login', ({ world, body, call }) => {
    const form = readForm(body);
    if (form.grant_type === 'refresh_token') {
      const session = refresh(world, form);
      call.account = session.account.userName;
      return new BareReply(tokens(world, session));
    }
    if (form.grant_type !== 'password') {
      world.problem('login', `Unknown grant type "${form.grant_type}"`);
      throw wrongPassword();
    }
    const account = form.otpValue
      ? withSecondFactor(world, form)
      : form.code
        ? withIdentityCode(world, form.code)
        : withPassword(world, form);
    call.account = account.userName;
    return new BareReply(firstReply(world, account, Boolean(form.otpValue)));
  });

  api.post('validate-token', () => true);

  api.open.post('logout', ({ world, account }) => {
    if (account) world.signOut(account);
  });
};

/** The body is a form-style text under a JSON content type. A "+" is a "+". */
function readForm(body: unknown): Record<string, string | undefined> {
  if (typeof body !== 'string') return {};
  // The provider's profile comes last and isn't encoded, so it may hold any character.
  const [pairs, profile] = body.split('&uaePassProfile=', 2);
  const form = pairs.split('&').map(pair => {
    const at = pair.indexOf('=');
    return [pair.slice(0, at), decodeURIComponent(pair.slice(at + 1))];
  });
  return { ...Object.fromEntries(form), uaePassProfile: profile };
}

function withPassword(
  world: World,
  { username = '', password }: Record<string, string | undefined>,
): Account {
  const account = world.find(username);
  if (!account || account.password !== password) throw wrongPassword();
  if (account.isClosed) {
    throw new Refusal(text('This account has been closed.', 'تم إغلاق هذا الحساب.'), 'ACCOUNT_CLOSED');
  }
  return account;
}

function withSecondFactor(world: World, form: Record<string, string | undefined>): Account {
  const account = withPassword(world, form);
  world.codes.use({ purpose: 'sign-in', subject: account.userName }, form.otpValue ?? '');
  return account;
}

function withIdentityCode(world: World, code: string): Account {
  const account = world.identityCodes.get(code);
  world.identityCodes.delete(code);
  if (!account) {
    world.problem('login', 'An identity code was sent that is unknown or spent');
    throw new Refusal(
      text('The sign-in with UAE PASS has expired.', 'انتهت صلاحية تسجيل الدخول بالهوية الرقمية.'),
      'INVALID_CODE',
    );
  }
  return account;
}

/** Tokens come only when nothing more is due. */
function firstReply(world: World, account: Account, hasSecondFactor: boolean) {
  const { profile } = account;
  const needSecondaryAuthentication =
    !hasSecondFactor && profile.lookupSecondaryAuthenticationCode !== 'SECONDARY_AUTHENTICATION_NONE';
  if (needSecondaryAuthentication) {
    const byMail = profile.lookupSecondaryAuthenticationCode.endsWith('EMAIL');
    const sentTo = byMail ? profile.email : profile.mobileNumber;
    world.codes.send({ purpose: 'sign-in', subject: account.userName, sentTo });
  }
  const data = {
    isNeedAdditionalData: account.isAdditionalDataDue,
    isNeedToChangeEmail: account.isEmailChangeDue,
    needSecondaryAuthentication,
    ownerLoginInfo: { username: account.userName },
    preferredLanguage: profile.preferredLanguageCode,
    userId: profile.id,
    username: account.userName,
    fullArabicName: profile.fullNameArabic,
    fullEnglishName: profile.fullNameEnglish,
    identityNumber: profile.userProfile.identityNumber,
  };
  const isComplete =
    !needSecondaryAuthentication && !account.isAdditionalDataDue && !account.isEmailChangeDue;
  return {
    ...(isComplete && tokens(world, world.signIn(account))),
    data: JSON.stringify({ isSuccess: true, data, errors: [] }),
  };
}

/** A refresh token works once: a second refresh with it is a mistake of the app. */
function refresh(world: World, form: Record<string, string | undefined>): Session {
  const session = world.sessions.find(open => open.refreshToken === form.refresh_token);
  if (!session || world.find(form.username ?? '') !== session.account) {
    world.problem('login', 'A refresh token was sent that is unknown, spent or of another user');
    throw new Refusal(text('Please sign in again.', 'يرجى تسجيل الدخول مرة أخرى.'), 'INVALID_REFRESH_TOKEN');
  }
  session.refreshToken = '';
  return world.signIn(session.account);
}

function tokens(world: World, session: Session) {
  return {
    access_token: session.accessToken,
    refresh_token: session.refreshToken,
    token_type: 'bearer',
    expires_in: world.settings.accessTokenSeconds,
    '.expires': new Date(session.endsAt).toUTCString(),
  };
}
