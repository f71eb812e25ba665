/*
 * Gathers the route families of the sandbox in one array. Each entry is a function that receives
 * the api object and registers its own endpoints on it, so the array itself serves nothing. A new
 * family has to be imported and also listed in the array before whoever walks the list can
 * register its routes.
 */
import type { Family } from '../api';
import { additionalInformation } from './additional-information';
import { app } from './app';
import { complaints } from './complaints';
import { content } from './content';
import { fines } from './fines';
import { lookups } from './lookups';
import { notifications } from './notifications';
import { parkingCards } from './parking-cards';
import { parkingTickets } from './parking-tickets';
import { payments } from './payments';
import { permits } from './permits';
import { profile } from './profile';
import { publicServices } from './public-services';
import { registration } from './registration';
import { requests } from './requests';
import { roads } from './roads';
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
  complaints,
  content,
  notifications,
  parkingCards,
  parkingTickets,
  permits,
  requests,
  roads,
];
