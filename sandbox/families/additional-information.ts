import { z } from 'zod';
import type { Family } from '../api';
import { goodPassword, isConfirmed } from '../passwords';
import { Refusal } from '../refusal';
import type { Account } from '../state';
import { text } from '../texts';
import type { World } from '../world';

// One record travels through the five steps and grows on its way.
const start = z.object({
  userName: z.string().min(1),
  /** Absent for those who came through the identity provider. */
  password: z.string().optional(),
  email: z.email(),
});
const withIndicator = start.extend({ identityIndicator: z.string().min(1) });
const withCode = withIndicator.extend({ otp: z.string().min(1) });

/** The wizard for accounts that lack data. Nobody is signed in: the record proves who asks. */
export const additionalInformation: Family = api => {
  const path = (step: string) => `additional-information/${step}`;

  api.open.post(path('send-email-otp'), start, ({ world, body }) => {
    const account = accountOf(world, body);
    refuseAddressInUse(world, body.email, account);
    return world.codes.send({ purpose: 'wizard e-mail', subject: account.userName, sentTo: body.email });
  });

  api.open.post(path('verify-email-otp'), withCode, ({ world, body }) => {
    const account = accountOf(world, body);
    const { sentTo } = world.codes.use(
      { purpose: 'wizard e-mail', indicator: body.identityIndicator },
      body.otp,
    );
    const { mobileNumber, additionalMobileNumbers } = account.profile;
    return world.codes.offer({ purpose: 'wizard mobile', subject: account.userName, about: sentTo }, [
      mobileNumber,
      ...additionalMobileNumbers,
    ]);
  });

  api.open.post(path('send-mobile-otp'), withIndicator, ({ world, body }) => {
    accountOf(world, body);
    return world.codes.sendToMobile('wizard mobile', body.identityIndicator);
  });

  api.open.post(path('verify-mobile-otp'), withCode, ({ world, body }) => {
    accountOf(world, body);
    world.codes.use({ purpose: 'wizard mobile', indicator: body.identityIndicator }, body.otp);
  });

  api.open.post(
    path('submit'),
    withCode
      .extend({ newPassword: goodPassword(60), confirmPassword: z.string() })
      .refine(isConfirmed, 'the two new passwords differ'),
    ({ world, body }) => {
      const account = accountOf(world, body);
      const { about } = world.codes.redeem('wizard mobile', body.identityIndicator, body.otp);
      account.password = body.newPassword;
      account.profile.email = about as string;
      account.isAdditionalDataDue = false;
    },
  );
};

function accountOf(world: World, { userName, password }: z.output<typeof start>): Account {
  const account = world.find(userName);
  const isProved =
    password === undefined
      ? account && world.provedByProvider.has(account)
      : account?.password === decodeURIComponent(password);
  if (!account?.isAdditionalDataDue || !isProved) {
    throw new Refusal(text('Please sign in again.', 'يرجى تسجيل الدخول مرة أخرى.'), 'INVALID_CREDENTIALS');
  }
  return account;
}

export function refuseAddressInUse(world: World, email: string, itself?: Account): void {
  const other = world.find(email);
  if (other && other !== itself) {
    throw new Refusal(
      text('This e-mail address is already in use.', 'البريد الإلكتروني مستخدم بالفعل.'),
      'EMAIL_IN_USE',
    );
  }
}
