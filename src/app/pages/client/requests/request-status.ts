import { RequestStatusTypes } from '@app/enum/request.enum';
import type { TvrRequest } from '@app/models/tvr-request.model';

const marks: Record<string, string> = {
  [RequestStatusTypes.Approved]: 'status-success',
  [RequestStatusTypes.Rejected]: 'status-failure',
  [RequestStatusTypes.SentBackToCustomer]: 'status-waiting',
};

/** The class that marks a request's status. */
export function statusClass({ lookupStatusCode }: TvrRequest): string {
  return marks[lookupStatusCode] ?? '';
}

export function isSentBack({ lookupStatusCode }: TvrRequest): boolean {
  return lookupStatusCode === RequestStatusTypes.SentBackToCustomer;
}

/** The back end may allow an answer at other times, too. */
export function canBeAnswered(request: TvrRequest): boolean {
  return !!request.isUpdateAllowed || isSentBack(request);
}

/** Such a request has a reason. */
export function isDecided({ lookupStatusCode }: TvrRequest): boolean {
  return [RequestStatusTypes.Approved, RequestStatusTypes.Rejected].some(code => code === lookupStatusCode);
}

export function isClosed({ lookupStatusCode }: TvrRequest): boolean {
  return lookupStatusCode === RequestStatusTypes.Closed;
}

/** Filed, answered or opened again, and not yet decided. */
export function isNew({ lookupStatusCode }: TvrRequest): boolean {
  return lookupStatusCode === RequestStatusTypes.New;
}
