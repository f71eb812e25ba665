import { redact, redactMessage } from './redaction';

interface FailureFields {
  name?: string;
  message?: string;
  status?: number;
  statusText?: string;
  url?: string | null;
  error?: unknown;
}

/** The JSON text of a failure for the error log, with the phone's state at that moment. `isSecret` leaves out the reply. */
export function serializeError(failure: unknown, apiUrl: string, isSecret = false): string {
  const fields = typeof failure === 'object' && failure ? (failure as FailureFields) : {};
  const clean = (text?: string | null) => (text ? redactMessage(text, apiUrl) : undefined);
  return JSON.stringify({
    name: fields.name || undefined,
    message: clean(fields.message),
    status: fields.status,
    statusText: fields.statusText || undefined,
    url: clean(fields.url),
    ...innerError(fields.error, isSecret),
    online: globalThis.navigator?.onLine ?? null,
    appHidden: globalThis.document?.hidden ?? null,
  });
}

function innerError(error: unknown, isSecret: boolean): object {
  if (error === undefined || error === null) {
    return {};
  }
  if (error instanceof Event) {
    return { kind: 'network', eventType: error.type || null, isTrusted: error.isTrusted, ...target(error) };
  }
  if (error instanceof Error) {
    return {
      kind: 'js-error',
      innerName: error.name,
      innerMessage: error.message,
      innerStack: error.stack,
    };
  }
  return { kind: typeof error, innerBody: isSecret ? undefined : redact(error) };
}

function target(event: Event): object {
  const request = event.target as Partial<XMLHttpRequest> | null;
  return request
    ? {
        targetStatus: request.status ?? null,
        targetReadyState: request.readyState ?? null,
        targetResponseURL: request.responseURL?.split(/[?#]/)[0] ?? null,
      }
    : {};
}
