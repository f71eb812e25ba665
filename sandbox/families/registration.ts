/*
 * Registers a new customer in steps: confirm an e-mail address, find the person by an identity,
 * unified or traffic file number, confirm one of that person's mobiles, then create the account.
 * What the steps share is kept in the world: confirmedAddresses holds the proven addresses, and
 * world.codes carries the person from the lookup to the later calls. The last step depends on
 * both, so it refuses an address that has not been confirmed and presents the mobile code once
 * more.
 */
import { Lookups } from '@app/enum/lookups.enum';
import type { MobileNumbers, UserRegistration } from '@app/models/registration.model';
import { z } from 'zod';
import type { Family } from '../api';
import { nameOf } from '../lookups';
import { goodPassword } from '../passwords';
import { people, type Person } from '../people';
import { Refusal } from '../refusal';
import { registeredAccount } from '../seeds';
import { text, type Language } from '../texts';
import { refuseAddressInUse } from './additional-information';

const optional = z.string().nullish();

export const registration: Family = api => {
  // Also for an account whose address must change: its next sign-in names the confirmed one.
  api.open.post('send-otp-email', z.object({ emailAddress: z.email() }), ({ world, body }) => {
    // Comes first, so no code is sent to an address that is refused.
    refuseAddressInUse(world, body.emailAddress);
    const { emailAddress } = body;
    return world.codes.send({ purpose: 'registration e-mail', subject: emailAddress, sentTo: emailAddress });
  });

  api.open.post(
    'verify-otp-email',
    z.object({ identityIndicator: z.string().min(1), otpValue: z.string().min(1) }),
    ({ world, body }) => {
      const which = { purpose: 'registration e-mail', indicator: body.identityIndicator };
      const { sentTo } = world.codes.use(which, body.otpValue);
      // Checked again because the address may have been taken between sending and confirming. It
      // comes from the stored code, not from the body, and is kept in lower case; register looks
      // it up the same way, so capitals make no difference.
      refuseAddressInUse(world, sentTo);
      world.confirmedAddresses.add(sentTo.toLowerCase());
    },
  );

  api.open.post(
    'traffic-mobile',
    z.object({
      trafficFileSource: optional,
      trafficCode: optional,
      identityNumber: optional,
      unifiedNumber: optional,
    }),
    ({ world, body }): MobileNumbers => {
      // One matching number is enough, and the first person in the list wins. The leading tests
      // for a given number keep a missing one from equalling a person's missing one. A traffic
      // file matches by its typed number or its trafficCode, but the emirate must belong to that
      // same file.
      const person = people.find(
        ({ trafficFiles, emiratesId, unifiedNumber }) =>
          (body.identityNumber && body.identityNumber === emiratesId) ||
          (body.unifiedNumber && body.unifiedNumber === unifiedNumber) ||
          trafficFiles.some(
            ({ emirate, typed, trafficCode }) =>
              emirate === body.trafficFileSource && [typed, trafficCode].includes(body.trafficCode ?? ''),
          ),
      );
      if (!person) {
        throw new Refusal(
          text('No person was found with this number.', 'لم يتم العثور على شخص بهذا الرقم.'),
          'UNKNOWN_PERSON',
        );
      }
      // The person travels as about with the offered mobiles, which is how verify-otp-mobile and
      // register learn whom the code concerns. The trafficCode is that of the person's first file,
      // undefined if there is none.
      return {
        mobiles: world.codes.offer(
          { purpose: 'registration mobile', subject: person.en, about: person },
          person.mobiles,
        ),
        trafficCode: person.trafficFiles[0]?.trafficCode,
        registrationExemptions: person.exemptions,
      };
    },
  );

  // The lookup stored the person's English name as the subject; here the user name is passed as
  // the subject instead.
  api.open.post(
    'send-otp-mobile',
    z.object({ identityIndicator: z.string().min(1), userName: z.string().min(1) }),
    ({ world, body }) =>
      world.codes.sendToMobile('registration mobile', body.identityIndicator, { subject: body.userName }),
  );

  api.open.post(
    'verify-otp-mobile',
    z.object({
      userName: z.string().min(1),
      identityIndicator: z.string().min(1),
      otpValue: z.string().min(1),
      trafficFileSource: optional,
      trafficNumber: optional,
      identityNumber: optional,
      unifiedNumber: optional,
    }),
    ({ world, body, language }) => {
      const which = { purpose: 'registration mobile', indicator: body.identityIndicator };
      // Calls use and not redeem, because register presents the code under the same purpose again.
      const { about } = world.codes.use(which, body.otpValue);
      const person = about as Person;
      // The number is compared with the trafficCode of the person's files, not with the number as
      // typed, and it matters only if a traffic file source was sent.
      const isKnown = person.trafficFiles.some(({ trafficCode }) => trafficCode === body.trafficNumber);
      if (body.trafficFileSource && !isKnown) {
        const message = '"trafficNumber" must be the number that "traffic-mobile" answered';
        world.problem('verify-otp-mobile', message);
        throw new Refusal(text(message, message), 'INVALID_BODY');
      }
      return newRegistration(person, language);
    },
  );

  // Password and confirmation may both be null, which passes as equal, but then isSystemUser must
  // be true. The Emirates ID needs exactly 15 digits unless isDontHaveEmiratesId is set; in that
  // case the field may hold something else or nothing.
  api.open.post(
    'register',
    z
      .object({
        email: z.email(),
        identityIndicator: z.string().min(1),
        otpValue: z.string().min(1),
        isSystemUser: z.boolean(),
        isDontHaveEmiratesId: z.boolean(),
        trafficFileSource: optional,
        vuvTrafficFileNumber: optional,
        userInfo: z.object({
          dateOfBirth: z.iso.datetime(),
          lookupGenderCode: z.enum(['UTS_GENDER_MALE', 'UTS_GENDER_FEMALE']),
          /** In its place a unified number, or nothing, goes out for those who have none. */
          emirateId: optional,
        }),
        additionalStamps: z.array(z.string()).min(1),
        password: goodPassword().nullable(),
        confirmPassword: z.string().nullable(),
      })
      .refine(({ password, confirmPassword }) => password === confirmPassword, 'the passwords differ')
      .refine(
        ({ isDontHaveEmiratesId, userInfo }) =>
          isDontHaveEmiratesId || /^\d{15}$/.test(userInfo.emirateId ?? ''),
        'the Emirates ID is incomplete',
      )
      .refine(({ password, isSystemUser }) => password || isSystemUser, 'there is no password'),
    ({ world, body }) => {
      refuseAddressInUse(world, body.email);
      if (!world.confirmedAddresses.has(body.email.toLowerCase())) {
        throw new Refusal(
          text('Please confirm your e-mail address first.', 'يرجى تأكيد بريدك الإلكتروني أولاً.'),
          'EMAIL_NOT_CONFIRMED',
        );
      }
      // Stands after the address checks, so a refusal there happens before the code is redeemed
      // and the customer can try again with it.
      const { about } = world.codes.redeem('registration mobile', body.identityIndicator, body.otpValue);
      const account = registeredAccount(world, about as Person, {
        ...body.userInfo,
        userName: body.email,
        trafficFileSource: body.trafficFileSource,
        trafficNumber: body.vuvTrafficFileNumber,
      });
      // A system user may send null, which leaves the password as registeredAccount set it.
      if (body.password) account.password = body.password;
      account.profile.additionalStamps = body.additionalStamps;
      // The account joins the world last, so a failure in an earlier step leaves no half-made
      // account behind.
      world.accounts.push(account);
    },
  );
};

/**
 * Fills the form with what is known of the person. Nationality is a fixed text, Arabic for ar and
 * English for any other language. A missing birth date becomes null. The stamp list starts empty,
 * though register demands at least one entry, so the caller has to add it.
 */
const newRegistration = (person: Person, language: Language): UserRegistration => ({
  isSystemUser: person.isSystemUser,
  additionalStamps: [],
  userInfo: {
    arabicName: person.ar,
    englishName: person.en,
    nationalityText: language === 'ar' ? 'الإمارات العربية المتحدة' : 'United Arab Emirates',
    genderText: person.gender && nameOf(Lookups.Gender, person.gender, language),
    lookupGenderCode: person.gender,
    dateOfBirth: person.dateOfBirth ?? null,
    emirateId: person.emiratesId,
    unifiedNumber: person.unifiedNumber,
  },
});
