import { HttpClient, HttpHeaders, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, finalize, Observable, throwError } from 'rxjs';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import { isReadAnew } from '@app/services/calls/news';
import { LogService } from './log.service';
import { SpinnerService } from './spinner.service';

type Containers = string[] | null;

/** The way of every back-end call: spinners, headers, request, error log. Nothing happens before subscription. */
@Injectable({ providedIn: 'root' })
export class ApiHelperService {
  private readonly http = inject(HttpClient);
  private readonly translate = inject(TranslateService);
  private readonly spinners = inject(SpinnerService);
  private readonly log = inject(LogService);

  get<T>(
    uri: string,
    params?: HttpParams | null,
    headers?: HttpHeaders | null,
    containerIds?: Containers,
  ): Observable<T> {
    const query = params ?? new HttpParams();
    return this.send(uri, { params: query, headers, containerIds }, all =>
      this.http.get<T>(uri, { params: query, headers: all }),
    );
  }

  post<T>(
    uri: string,
    body?: unknown,
    headers?: HttpHeaders | null,
    containerIds?: Containers,
  ): Observable<T> {
    return this.send(uri, { body, headers, containerIds }, all =>
      this.http.post<T>(uri, body ?? null, { headers: all }),
    );
  }

  put<T>(
    uri: string,
    body?: unknown,
    headers?: HttpHeaders | null,
    containerIds?: Containers,
  ): Observable<T> {
    return this.send(uri, { body, headers, containerIds }, all =>
      this.http.put<T>(uri, body ?? null, { headers: all }),
    );
  }

  delete<T>(
    uri: string,
    params?: HttpParams | null,
    headers?: HttpHeaders | null,
    containerIds?: Containers,
  ): Observable<T> {
    const query = params ?? new HttpParams();
    return this.send(uri, { params: query, headers, containerIds }, all =>
      this.http.delete<T>(uri, { params: query, headers: all }),
    );
  }

  getHeaders(headers?: HttpHeaders | null): HttpHeaders {
    const given = headers ?? new HttpHeaders();
    return given.get('Content-Type')
      ? given
      : given
          .set('Content-Type', 'application/json')
          .set('Accept-Language', this.translate.getCurrentLang() ?? '');
  }

  getInterceptorHeaders(flags?: InterceptorEnums[]): HttpHeaders | undefined {
    return flags?.reduce((headers, flag) => headers.set(flag, 'true'), new HttpHeaders());
  }

  private send<T>(
    uri: string,
    call: {
      params?: HttpParams;
      body?: unknown;
      headers?: HttpHeaders | null;
      containerIds?: Containers;
    },
    request: (headers: HttpHeaders) => Observable<T>,
  ): Observable<T> {
    return defer(() => {
      // What stands there can be used until its successor comes.
      const containerIds = isReadAnew() ? undefined : call.containerIds;
      this.spinners.showSpinner(containerIds);
      return request(this.getHeaders(call.headers)).pipe(
        finalize(() => this.spinners.removeSpinner(containerIds)),
        catchError(error => {
          this.log.addLog(error, uri, call.params, call.body, call.headers).subscribe();
          return throwError(() => error);
        }),
      );
    });
  }
}
