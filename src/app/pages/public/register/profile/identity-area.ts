import { RegistrationTypes } from '@app/enum/registration-types.enum';

/** What is known of a new customer's identity before the last form opens. */
export interface KnownIdentity {
  /** By which number the person has registered. */
  type?: RegistrationTypes;
  hasEmiratesId: boolean;
  isExempted: boolean;
}

/** The part of the form that is about the person's identity number. */
export interface IdentityArea {
  /** The box "I don't have Emirates ID". */
  hasTick: boolean;
  /** The number that stands there, as a field that must be filled or as a mere text. */
  shown?: 'emirateId' | 'unifiedNumber';
  isField: boolean;
  /** The number that goes out in the place of the Emirates ID. */
  sent: 'emirateId' | 'unifiedNumber';
  isDontHaveEmiratesId: boolean;
}

/** `isTicked` counts only where there is a box to tick. */
export function identityArea(known: KnownIdentity, isTicked: boolean): IdentityArea {
  const { type, hasEmiratesId, isExempted } = known;
  const hasTick = type === RegistrationTypes.TrafficNumber && !hasEmiratesId && !isExempted;
  const isDontHaveEmiratesId = !hasEmiratesId && (isTicked || !hasTick);
  const sent = isDontHaveEmiratesId ? 'unifiedNumber' : 'emirateId';
  // The number that the person has registered with is proved.
  const proved = type === RegistrationTypes.EmiratesId ? 'emirateId' : 'unifiedNumber';
  return {
    hasTick,
    shown: isExempted ? undefined : sent,
    isField: !isExempted && (type === RegistrationTypes.TrafficNumber || sent !== proved),
    sent,
    isDontHaveEmiratesId,
  };
}
