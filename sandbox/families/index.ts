import type { Family } from '../api';
import { app } from './app';
import { profile } from './profile';
import { signIn } from './sign-in';

export const families: Family[] = [app, signIn, profile];
