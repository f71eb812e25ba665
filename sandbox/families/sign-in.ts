import type { ResetTargets } from '@app/models/profile.model';
import { randomBytes } from 'node:crypto';
import { z } from 'zod';
import { BareReply, bearerToken, type Family, unauthorized } from '../api';
import { masked } from '../codes';
import { Refusal } from '../refusal';
import type { Account } from '../state';
import { text } from '../texts';
import type { Session, World } from '../world';

const wrongPassword = () =>
  new Refusal(
    text('The user name or the password is not correct.', 'اسم المستخدم أو كلمة المرور غير صحيحة.'),
    'INVALID_CREDENTIALS',
  );

const closed = () =>
  new Refusal(text('This account has been closed.', 'تم إغلاق هذا الحساب.'), 'ACCOUNT_CLOSED');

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
        ? withIdentityCode(world, form)
        : withPassword(world, form);
    call.account = account.userName;
    return new BareReply(replyTo(world, account, form));
  });

  api.open.post(
    'forget-password',
    z.object({
      userName: z.string().min(1),
      reCaptcha: z.string().nullish(),
      isSystemUser: z.literal(false),
    }),
    ({ world, body, origin }): ResetTargets | undefined => {
      world.useChallenge(body.reCaptcha, false);
      const account = world.find(body.userName);
      if (!account || account.isClosed) {
        throw new Refusal(text('The user name is not known.', 'اسم المستخدم غير معروف.'), 'UNKNOWN_USER');
      }
      const { email, mobileNumber } = account.profile;
      if (account.kind === 'sms') {
        const newPassword = `Wl-${randomBytes(5).toString('hex')}A7`;
        account.password = newPassword;
        world.message(account, mobileNumber, `Your new password: ${newPassword}`);
        return undefined;
      }
      const token = randomBytes(12).toString('base64url');
      world.resetTokens.set(token, account);
      // An old account has yet to give an address.
      const address = account.isAdditionalDataDue ? null : email;
      const link = `${origin}/sandbox/new-password/${token}`;
      world.message(account, address ?? mobileNumber, `Choose a new password: ${link}`);
      return {
        maskedEmail: address && address.replace(/^(.).*(?=@)/, '$1*****'),
        maskedMobile: masked(mobileNumber),
      };
    },
  );

  // A token that has grown old still stands for a sign-in, which only a sign-out ends.
  api.open.post('validate-token', ({ world, raw, language }) => {
    const token = bearerToken(raw);
    return world.sessions.some(open => open.accessToken === token) || unauthorized(language);
  });

  api.open.post('logout', ({ world, account }) => {
    if (account) world.signOut(account);
  });
};

type Form = Record<string, string | undefined>;

/** The body is a form-style text under a JSON content type. A "+" is a "+". */
function readForm(body: unknown): Form {
  if (typeof body !== 'string') return {};
  // The provider's profile comes last and isn't encoded, so it may hold any character.
  const [pairs, profile] = body.split('&uaePassProfile=', 2);
  const form = pairs.split('&').map(pair => {
    const at = pair.indexOf('=');
    return [pair.slice(0, at), decodeURIComponent(pair.slice(at + 1))];
  });
  return { ...Object.fromEntries(form), uaePassProfile: profile };
}

function withPassword(world: World, { username = '', password }: Form): Account {
  const account = world.find(username) ?? withNewAddress(world, username, password);
  if (!account || account.password !== password) throw wrongPassword();
  if (account.isClosed) throw closed();
  return account;
}

/** An account that has to change its address comes back with the new one and the old password. */
const withNewAddress = (world: World, username: string, password?: string): Account | undefined =>
  [...world.accounts]
    .reverse()
    .find(account => account.password === password && changeAddress(world, account, username));

function withSecondFactor(world: World, form: Form): Account {
  const account = withPassword(world, form);
  world.codes.use({ purpose: 'sign-in', subject: account.userName }, form.otpValue ?? '');
  return account;
}

/**
 * A provider's code signs in once, and a second time only to bring the new address of an account that had to
 * change it: then it comes with that address and the profile that the first reply gave.
 */
function withIdentityCode(world: World, form: Form): Account {
  const known = world.identityCodes.get(form.code ?? '');
  if (!known?.isSpent) {
    if (!known) throw expiredIdentity(world);
    known.isSpent = true;
    world.provedByProvider.add(known.account);
    return known.account;
  }
  const isSamePerson = form.uaePassProfile?.includes(providerProfile(known.account).uuid);
  if (!isSamePerson || !changeAddress(world, known.account, form.username)) throw expiredIdentity(world);
  return known.account;
}

function expiredIdentity(world: World): Refusal {
  world.problem('login', 'An identity code was sent that is unknown or spent');
  return new Refusal(
    text('The sign-in with UAE PASS has expired.', 'انتهت صلاحية تسجيل الدخول بالهوية الرقمية.'),
    'INVALID_CODE',
  );
}

/** Takes the new address, once its code has confirmed it. */
function changeAddress(world: World, account: Account, address = ''): boolean {
  if (!account.isEmailChangeDue || !world.confirmedAddresses.has(address.toLowerCase())) return false;
  account.userName = account.profile.email = address;
  account.isEmailChangeDue = false;
  return true;
}

const providerProfile = ({ profile, userName }: Account) => ({
  uuid: `provider-${profile.id}`,
  email: userName,
  fullnameEN: profile.fullNameEnglish,
  fullnameAR: profile.fullNameArabic,
});

/** Tokens come only when nothing more is due. */
function replyTo(world: World, account: Account, form: Form) {
  const { profile } = account;
  // It is said of the account, also beside the tokens that its code has brought.
  const needSecondaryAuthentication =
    profile.lookupSecondaryAuthenticationCode !== 'SECONDARY_AUTHENTICATION_NONE';
  const isCodeDue = needSecondaryAuthentication && !form.otpValue;
  if (isCodeDue) {
    const byMail = profile.lookupSecondaryAuthenticationCode.endsWith('EMAIL');
    const sentTo = byMail ? profile.email : profile.mobileNumber;
    world.codes.send({ purpose: 'sign-in', subject: account.userName, sentTo });
  }
  const data = {
    isNeedAdditionalData: account.isAdditionalDataDue,
    isNeedToChangeEmail: account.isEmailChangeDue,
    needSecondaryAuthentication,
    uaePassProfile: form.code ? providerProfile(account) : undefined,
    ownerLoginInfo: { username: account.userName },
    preferredLanguage: profile.preferredLanguageCode,
    userId: profile.id,
    username: account.userName,
    fullArabicName: profile.fullNameArabic,
    fullEnglishName: profile.fullNameEnglish,
    mobileNumber: profile.mobileNumber,
    identityNumber: profile.userProfile.identityNumber,
  };
  const isComplete = !isCodeDue && !account.isAdditionalDataDue && !account.isEmailChangeDue;
  return {
    ...(isComplete && tokens(world, world.signIn(account))),
    data: JSON.stringify({ isSuccess: true, data, errors: [] }),
  };
}

/** A refresh token works once: a second refresh with it is a mistake of the app. */
function refresh(world: World, form: Form): Session {
  const session = world.sessions.find(open => open.refreshToken === form.refresh_token);
  if (!session || world.find(form.username ?? '') !== session.account) {
    world.problem('login', 'A refresh token was sent that is unknown, spent or of another user');
    throw new Refusal(text('Please sign in again.', 'يرجى تسجيل الدخول مرة أخرى.'), 'INVALID_REFRESH_TOKEN');
  }
  if (session.account.isClosed) throw closed();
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
