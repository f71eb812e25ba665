/** How a new user identifies. */
export enum RegistrationTypes {
  TrafficNumber = 'TrafficNumber',
  EmiratesId = 'EmiratesId',
  UnifiedNumber = 'UnifiedNumber',
}
