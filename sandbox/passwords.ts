/*
 * Checks that a new password has 8 to `longest` characters, with a small letter, a capital, a
 * digit and a listed sign, and that it was typed alike twice.
 */
import { z } from 'zod';

const classes = [/[a-z]/, /[A-Z]/, /\d/, /[!@#$%^&*()\-_=+`~[\]{}?|<>:".,';]/];

/** The rules that the app's forms show. */
export const goodPassword = (longest = 126) =>
  z
    .string()
    .min(8)
    .max(longest)
    .refine(typed => classes.every(kind => kind.test(typed)), 'breaks the password rules');

export const isConfirmed = (typed: { newPassword: string; confirmPassword: string }): boolean =>
  typed.newPassword === typed.confirmPassword;
