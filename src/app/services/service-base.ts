import { inject } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { environment } from '@environments/environment';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import { onBehalf } from '@app/services/calls/news';
import { queryText } from '@app/utilities/query-text';
import { ApiHelperService } from './core/api-helper.service';

export type Reply<T = unknown> = Observable<ReplyEnvelope<T>>;

/** Completes the data of a success, which may lack what has no entries. A refusal stays as it is. */
export function completed<T>(call: Reply<T>, complete: (data?: T | null) => T): Reply<T> {
  return call.pipe(map(reply => (reply?.isSuccess ? { ...reply, data: complete(reply.data) } : reply)));
}

/** For each call that answers a list. */
export const asList = <T>(call: Reply<T[]>): Reply<T[]> => completed(call, data => data ?? []);

/** For each call that answers a page of a list. */
export const asPage = <T>(call: Reply<Paged<T>>): Reply<Paged<T>> =>
  completed(call, data => {
    const items = data?.items ?? [];
    return { items, totalCount: data?.totalCount || items.length };
  });

/** The base of the REST clients, whose paths all follow one base address. */
export abstract class ServiceBase {
  protected readonly apiHelper = inject(ApiHelperService);
  protected readonly apiUrl = environment.apiUrl;

  /** A query that no cache answers, with the fields of the filter. */
  filterToQuery(filter?: object | null): string {
    const fields = filter ? `&${queryText(filter)}` : '';
    return `?nc${Math.random()}=1${fields}`;
  }

  protected get<T>(path: string, containerIds?: string[] | null, flags?: InterceptorEnums[]): Reply<T> {
    const headers = this.apiHelper.getInterceptorHeaders(flags);
    return onBehalf(this.apiHelper.get(this.apiUrl + path, null, headers, containerIds));
  }

  protected post<T>(
    path: string,
    body?: unknown,
    containerIds?: string[] | null,
    flags?: InterceptorEnums[],
  ): Reply<T> {
    const headers = this.apiHelper.getInterceptorHeaders(flags);
    return onBehalf(this.apiHelper.post(this.apiUrl + path, body, headers, containerIds));
  }
}
