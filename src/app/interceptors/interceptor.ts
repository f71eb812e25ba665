import {
  HttpErrorResponse,
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import {
  catchError,
  defer,
  finalize,
  NEVER,
  type Observable,
  shareReplay,
  switchMap,
  takeUntil,
  tap,
  throwError,
  throwIfEmpty,
  timeout,
  timer,
} from 'rxjs';
import { environment } from '@environments/environment';
import { Constants } from '@app/constants';
import { NetworkState } from '@app/device/network-state';
import { DevicePlatform, osHeader } from '@app/device/platform';
import { HttpStatusCode } from '@app/enum/http-status-code.enum';
import { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { TokenReply } from '@app/models/sign-in.model';
import { AccountService } from '@app/services/account.service';
import { markUnsent } from '@app/services/calls/lost-answers';
import { isTold, markTold } from '@app/services/calls/told-failures';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';

// Some phones wait for ever for an answer that was lost on the way.
const longestWaitMs = 60_000;
// A refresh without an answer would hold back every other request.
const longestRefreshMs = 30_000;
const longestPauseMs = 30_000;

/**
 * Adds the bearer token to back-end requests, keeps it fresh, and handles 401, 403, 500 and 503 for the whole app. Every
 * request ends: without a reply in time it counts as a lost answer.
 */
@Injectable()
export class Interceptor implements HttpInterceptor {
  // The services below send requests themselves, so they are fetched when needed.
  private readonly injector = inject(Injector);
  private readonly platform = inject(DevicePlatform);
  private refresh?: Observable<TokenReply>;
  private failedRefreshes = 0;
  /** By a clock that nobody can set. */
  private nextRefresh = 0;

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    return (isBackEnd(request.url) ? this.ask(request, this.untilRestart(next)) : next.handle(request)).pipe(
      timeout({
        // Counted anew with each part that arrives, and when the request is repeated with another token.
        each: carriesFile(request.body) ? Constants.longestUploadMs : longestWaitMs,
        with: () => throwError(() => new HttpErrorResponse({ url: request.url, statusText: 'Timeout' })),
      }),
    );
  }

  /** A page that is about to be replaced hears of no failure any more, such as those that its own end brings about. */
  private untilRestart(next: HttpHandler): HttpHandler {
    return {
      handle: request =>
        next
          .handle(request)
          .pipe(
            catchError((error: unknown) =>
              this.authentication.isRestarting ? NEVER : throwError(() => error),
            ),
          ),
    };
  }

  private ask(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const token = this.mayCarryToken(request) ? this.authentication.getToken() : undefined;
    const { signOuts } = this.authentication;
    const wasOffline = this.isOffline;
    const answer = next.handle(token ? this.addAuthorizationHeader(request) : request);
    if (isErrorLog(request)) {
      return answer;
    }
    return answer.pipe(
      tap(event => this.refreshWhenExpired(event, token)),
      catchError((error: HttpErrorResponse) => {
        if (error.status === 0 && wasOffline) {
          markUnsent(error);
        }
        if (isLeftToCaller(request)) {
          return throwError(() => error);
        }
        // Nothing that a former user asked for is told to the next one, or repeated in their name.
        if (token && signOuts !== this.authentication.signOuts) {
          return throwError(() => markTold(error));
        }
        return error.status === HttpStatusCode.Unauthorized && token && !isRefresh(request)
          ? this.repeatWithNewToken(request, token, next)
          : this.tell(error, request, token);
      }),
    );
  }

  requestAccessToken(): Observable<TokenReply> {
    const { authentication } = this;
    return this.injector
      .get(AccountService)
      .renew(authentication.getRefreshToken() ?? '', authentication.getUsername() ?? '')
      .pipe(timeout(longestRefreshMs));
  }

  addAuthorizationHeader<T>(request: HttpRequest<T>): HttpRequest<T> {
    return request.clone({
      setHeaders: {
        Authorization: `Bearer ${this.authentication.getToken()}`,
        OS: osHeader[this.platform.kind],
      },
      // A long reply, as one with files, isn't given up while parts of it arrive.
      reportProgress: true,
    });
  }

  private get authentication(): AuthenticationService {
    return this.injector.get(AuthenticationService);
  }

  private mayCarryToken(request: HttpRequest<unknown>): boolean {
    return !request.headers.has(InterceptorEnums.ExternalUrl) && !request.headers.has('authorization');
  }

  private refreshWhenExpired(event: HttpEvent<unknown>, token: string | undefined): void {
    const expired =
      event instanceof HttpResponse &&
      event.status === HttpStatusCode.Ok &&
      event.headers.get('is-token-expired');
    if (expired && !this.refresh && this.isCurrent(token) && performance.now() >= this.nextRefresh) {
      this.refreshToken().subscribe({ error: () => undefined });
    }
  }

  private repeatWithNewToken(
    request: HttpRequest<unknown>,
    token: string,
    next: HttpHandler,
  ): Observable<HttpEvent<unknown>> {
    return this.refresh || this.isCurrent(token)
      ? this.refreshToken().pipe(switchMap(() => this.repeat(request, next)))
      : this.repeat(request, next);
  }

  private repeat(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const token = this.authentication.getToken();
    return next.handle(this.addAuthorizationHeader(request)).pipe(
      catchError((error: HttpErrorResponse) => {
        if (error.status === HttpStatusCode.Unauthorized && this.isCurrent(token)) {
          this.signOut();
          markTold(error);
        }
        return this.tell(error, request, token);
      }),
    );
  }

  /** The one refresh that runs, or a new one. It ends with the sign-in that it belongs to. */
  private refreshToken(): Observable<TokenReply> {
    const { authentication } = this;
    const pauseMs = this.nextRefresh - performance.now();
    const request = defer(() => {
      if (authentication.isRestarting) {
        return NEVER;
      }
      // Shared with a sign-out, which needs the new tokens: the old ones are spent as soon as this is sent.
      authentication.renewal = this.requestAccessToken().pipe(
        finalize(() => (authentication.renewal = undefined)),
        shareReplay(1),
      );
      return authentication.renewal;
    });
    this.refresh ??= (pauseMs > 0 ? timer(pauseMs).pipe(switchMap(() => request)) : request).pipe(
      takeUntil(authentication.signedOut),
      throwIfEmpty(() => markTold(new Error('Signed out while the token was renewed.'))),
      tap(reply => this.keep(reply)),
      catchError((error: HttpErrorResponse) => {
        if (error.status >= 400 && error.status < 500) {
          this.signOut();
          markTold(error);
        } else if (error.status >= 500) {
          // Every reply near the token's end would ask again.
          this.nextRefresh = performance.now() + Math.min(1000 * 2 ** ++this.failedRefreshes, longestPauseMs);
        }
        return throwError(() => error);
      }),
      finalize(() => (this.refresh = undefined)),
      shareReplay(1),
    );
    return this.refresh;
  }

  private keep(reply: TokenReply): void {
    if (!reply?.access_token || !reply.refresh_token) {
      // As good as a refusal.
      throw new HttpErrorResponse({
        status: HttpStatusCode.Unauthorized,
        statusText: 'Refresh token is invalid or expired',
      });
    }
    this.failedRefreshes = 0;
    this.authentication.setTokenExpire(reply['.expires']);
    this.authentication.setToken(reply.access_token);
    this.authentication.setRefreshToken(reply.refresh_token);
  }

  private tell(
    error: HttpErrorResponse,
    request: HttpRequest<unknown>,
    token: string | undefined,
  ): Observable<never> {
    // Nobody has asked for a refresh; who waits for it tells that it has failed.
    const isSilent = request.headers.has(InterceptorEnums.IgnoreError) || isRefresh(request);
    const tellUser = (key: string) => void this.injector.get(MessagesService).showErrorToast(key);
    // Who looks first whether the change was made all the same takes the mark away.
    const tellSoon = (key: string): void => {
      markTold(error);
      queueMicrotask(() => isTold(error) && tellUser(key));
    };
    if (error.status === HttpStatusCode.Forbidden && !isRefresh(request) && this.isCurrent(token)) {
      this.signOut();
      markTold(error);
    } else if (error.status === HttpStatusCode.ServiceUnavailable) {
      void this.injector.get(NavController).navigateRoot('/under-maintenance');
      markTold(error);
    } else if (error.status === HttpStatusCode.InternalServerError && !isSilent) {
      tellSoon('errors.unhandledException');
    } else if (error.status === 0 && !isSilent && this.isOffline) {
      // The same words as when the network went: while they still show, nothing is added.
      tellSoon('errors.noInternetAccess');
    }
    return throwError(() => error);
  }

  private get isOffline(): boolean {
    return this.injector.get(NetworkState).connectionType === 'none';
  }

  private isCurrent(token: string | undefined): boolean {
    return !!token && token === this.authentication.getToken();
  }

  /** Nobody has asked for it, so it is told whatever the request had to say about messages. */
  private signOut(): void {
    this.authentication.logout();
    void this.injector.get(MessagesService).showErrorToast('errors.sessionTimeOut');
    void this.injector.get(NavController).navigateRoot('/public/login');
  }
}

/** The token goes to no other address. */
function isBackEnd(address: string): boolean {
  return address.toLowerCase().startsWith(environment.apiUrl.toLowerCase());
}

/** What came of it concerns no user. */
function isErrorLog({ url }: HttpRequest<unknown>): boolean {
  return url.endsWith('/add-log');
}

/** The sign-in itself: there a 401 is an answer about the user, not about the token. */
function isLeftToCaller({ url, headers }: HttpRequest<unknown>): boolean {
  return headers.has(InterceptorEnums.IgnoreError) && /\/(login|validate-token)$/.test(url);
}

/** Files are long texts in the record that is sent, or parts of a form. */
function carriesFile(body: unknown): boolean {
  if (typeof body === 'string') {
    return body.length > 50_000;
  }
  return (
    typeof body === 'object' &&
    !!body &&
    (body instanceof FormData || Object.values(body).some(value => carriesFile(value)))
  );
}

function isRefresh({ url, body }: HttpRequest<unknown>): boolean {
  return url.endsWith('/login') && typeof body === 'string' && body.includes('grant_type=refresh_token');
}
