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

export function isClosed({ lookupStatusCode }: TvrRequest): boolean {
  return lookupStatusCode === RequestStatusTypes.Closed;
}

/** Filed, answered or opened again, and not yet decided. */
export function isNew({ lookupStatusCode }: TvrRequest): boolean {
  return lookupStatusCode === RequestStatusTypes.New;
}
