import { environment } from '@environments/environment';
import { queryText } from '@app/utilities/query-text';
import type { ApiHelperService } from './core/api-helper.service';

/** The base of the clients whose paths all follow one base address. */
export abstract class ServiceBase {
  apiUrl = environment.apiUrl;

  constructor(
    protected readonly apiHelper: ApiHelperService,
    suffix = '',
  ) {
    this.setApiUrl(suffix);
  }

  setApiUrl(suffix: string): void {
    this.apiUrl = environment.apiUrl + suffix;
  }

  /** A query that no cache answers, with the fields of the filter. */
  filterToQuery(filter?: object | null): string {
    const fields = filter ? `&${queryText(filter)}` : '';
    return `?nc${Math.random()}=1${fields}`;
  }
}
