import type { AccountKind } from '../accounts';
import { password } from '../accounts';
import type { Account } from '../state';
import type { World } from '../world';
import { seedProfile } from './profile';

/** What makes a kind of account differ from the plain one. */
const changes: Partial<Record<AccountKind, (account: Account) => void>> = {
  secondFactor: askForCode,
  additionalData: account => (account.isAdditionalDataDue = true),
  secondFactorAndData: account => {
    askForCode(account);
    account.isAdditionalDataDue = true;
  },
  emailChange: account => (account.isEmailChangeDue = true),
  arabic: ({ profile }) => (profile.preferredLanguageCode = 'ar'),
  fresh: ({ profile }) => (profile.additionalStamps = []),
};

/** A new account as it is at the start: every call makes records and ids of its own. */
export function createAccount(world: World, kind: AccountKind, userName: string): Account {
  const account: Account = {
    kind,
    userName,
    password,
    isClosed: false,
    isAdditionalDataDue: false,
    isEmailChangeDue: false,
    profile: seedProfile(world, userName),
  };
  changes[kind]?.(account);
  return account;
}

function askForCode({ profile }: Account): void {
  profile.lookupSecondaryAuthenticationCode = 'SECONDARY_AUTHENTICATION_SMS';
}
