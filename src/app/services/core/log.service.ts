import { HttpClient, HttpHeaders, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, from, Observable, switchMap } from 'rxjs';
import { environment } from '@environments/environment';
import { Constants } from '@app/constants';
import { AppInfo } from '@app/device/app-info';
import type { Log } from '@app/models/log.model';
import { hasSecretBody, redact, redactAddress, redactMessage } from '@app/utilities/redaction';
import { serializeError } from '@app/utilities/serialize-error';

/** What the log can tell of a failure: an HTTP failure, an event of the payment browser, or a text. */
interface Failure {
  message?: string;
  statusText?: string;
  url?: string | null;
}

/** Reports failures to the back end's error log. It never raises and never reports its own failures. */
@Injectable({ providedIn: 'root' })
export class LogService {
  private readonly http = inject(HttpClient);
  private readonly translate = inject(TranslateService);
  private readonly appInfo = inject(AppInfo);
  private readonly apiUrl = environment.apiUrl;

  addLog(
    error: unknown,
    uri?: string | null,
    params?: HttpParams | null,
    body?: unknown,
    headers?: HttpHeaders | null,
  ): Observable<unknown> {
    if (!environment.enableLogging || !error) {
      return EMPTY;
    }
    try {
      const log = this.describe(error, uri ?? '', params, body, headers);
      return defer(() => from(this.appInfo.version().catch(() => undefined))).pipe(
        switchMap(version => {
          log.details.storeVersion = version ?? null;
          return this.http.post(`${this.apiUrl}add-log`, log, { headers: this.complete(headers) });
        }),
        catchError(() => EMPTY),
      );
    } catch (failure) {
      console.warn('The error log could not describe a failure.', failure);
      return EMPTY;
    }
  }

  private describe(
    error: unknown,
    uri: string,
    params?: HttpParams | null,
    body?: unknown,
    headers?: HttpHeaders | null,
  ): Log {
    const failure: Failure = typeof error === 'string' ? { message: error } : (error as Failure);
    const address = failure.url || uri;
    const isSecret = hasSecretBody(address) || hasSecretBody(uri);
    const details: Log['details'] = {
      error: serializeError(error, this.apiUrl, isSecret),
      url: uri ? redactAddress(uri, this.apiUrl) : null,
      headers: headers ? redact(asRecord(headers)) : null,
      body: redact(body),
      params: params?.keys().length ? redact(asRecord(params)) : null,
      environment: environment.name || null,
      storeVersion: null,
    };
    if (isSecret) {
      delete details.body;
      delete details.params;
    }
    return {
      details,
      message: failure.message ? redactMessage(failure.message, this.apiUrl) : null,
      tags: ['mobile', failure.statusText || null, apiName(address)],
    };
  }

  private complete(headers?: HttpHeaders | null): HttpHeaders {
    const language = this.translate.getCurrentLang() || Constants.defualtLanguage;
    return (headers ?? new HttpHeaders())
      .set('Content-Type', 'application/json')
      .set('Accept-Language', language);
  }
}

function apiName(address: string): string {
  return (
    address
      .split(/[?#]/)[0]
      .split('/')
      .filter(piece => piece)
      .pop() ?? 'unknown'
  );
}

function asRecord(values: HttpHeaders | HttpParams): Record<string, string | null> {
  return Object.fromEntries(values.keys().map(name => [name, values.get(name)]));
}
