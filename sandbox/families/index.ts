import type { Family } from '../api';
import { additionalInformation } from './additional-information';
import { app } from './app';
import { fines } from './fines';
import { lookups } from './lookups';
import { payments } from './payments';
import { profile } from './profile';
import { publicServices } from './public-services';
import { registration } from './registration';
import { signIn } from './sign-in';
import { transactions } from './transactions';
import { vehicles } from './vehicles';
import { wallets } from './wallets';

export const families: Family[] = [
  app,
  signIn,
  additionalInformation,
  registration,
  publicServices,
  profile,
  lookups,
  vehicles,
  wallets,
  payments,
  fines,
  transactions,
];
