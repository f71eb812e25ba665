import type { Family } from '../api';
import { app } from './app';
import { lookups } from './lookups';
import { profile } from './profile';
import { signIn } from './sign-in';

export const families: Family[] = [app, signIn, profile, lookups];
