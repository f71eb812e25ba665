/** The accounts that every fresh sandbox holds. `npm start` prints them. */
export const password = 'Wayl@1234';

const account = (name: string, shows: string) => ({ userName: `${name}@wayl.test`, shows });

export const accounts = {
  plain: account('plain', 'everything: start here'),
  secondFactor: account('second.factor', 'a code is asked at each sign-in'),
  additionalData: account('additional', 'data must be completed at the first sign-in'),
  secondFactorAndData: account('second.additional', 'a code is asked, then data must be completed'),
  emailChange: account('email.change', 'the e-mail address must change first'),
  arabic: account('arabic', 'prefers Arabic'),
  fresh: account('fresh', 'its vehicles are not reflected yet'),
  unregistered: account('unregistered', '12 vehicles wait for their registration'),
  debt: account('debt', 'owes on one wallet only'),
  empty: account(
    'empty',
    'holds nothing, not even a traffic file; a unified number in place of an Emirates ID',
  ),
  sms: account('sms', 'a forgotten password is replaced by SMS; a unified number in place of an Emirates ID'),
  hostile: account('hostile', 'has a notification with a script, which must not run'),
  closed: account('closed', 'is closed: no sign-in'),
};

export type AccountKind = keyof typeof accounts;
