/** The accounts that every fresh sandbox holds. `npm start` prints them. */
export const password = 'Wayl@1234';

export const accounts = {
  plain: { userName: 'plain@wayl.test', shows: 'everything: start here' },
  secondFactor: { userName: 'second.factor@wayl.test', shows: 'a code is asked at each sign-in' },
  additionalData: { userName: 'additional@wayl.test', shows: 'data must be completed at the first sign-in' },
  secondFactorAndData: {
    userName: 'second.additional@wayl.test',
    shows: 'a code is asked, then data must be completed',
  },
  emailChange: { userName: 'email.change@wayl.test', shows: 'the e-mail address must change first' },
  arabic: { userName: 'arabic@wayl.test', shows: 'prefers Arabic' },
  fresh: { userName: 'fresh@wayl.test', shows: 'its vehicles are not reflected yet' },
} as const;

export type AccountKind = keyof typeof accounts;
