import { ServiceCode } from '@app/enum/service-code.enum';

/** The page to which the result of a change at a permit leads back, told by the result's own address. */
export function addressBefore(result: string): string {
  const changes = [
    // A new address that a renewal has asked for leads back to the renewal.
    /^(.+\/renew-permit\/.+)\/property-type\//,
    /^(.+)\/(?:renew-permit|edit-vehicle|edit-address)\//,
  ];
  const [, before = '/client/home'] = changes.map(change => change.exec(result)).find(Boolean) ?? [];
  return before;
}

const services = [
  ['issue-parking-permit', ServiceCode.parkoraResidentailPayment],
  ['issue-limited-term-permit', ServiceCode.parkoraSeasonalPayment],
  ['renew-permit', ServiceCode.parkoraRenewPayment],
] as const;

/** What the survey asks about; nothing after a change of a permit. */
export function serviceAt(result: string): ServiceCode | undefined {
  return services.find(([segment]) => result.includes(segment))?.[1];
}
