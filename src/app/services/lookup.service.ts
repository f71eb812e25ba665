import { Injectable } from '@angular/core';
import { catchError, map, of, type Observable } from 'rxjs';
import type { Lookup, PlateLookupFilter, SelectItem } from '@app/models/lookup.model';
import { shows } from '@app/services/calls/news';
import { localizedName } from '@app/utilities/localized-name';
import { queryText } from '@app/utilities/query-text';
import { asList, ServiceBase, type Reply } from './service-base';

/** The back end's tables of coded values. */
@Injectable({ providedIn: 'root' })
export class LookupService extends ServiceBase {
  getAllByCode(code: string, containerIds?: string[]): Reply<Lookup[]> {
    return shows(
      ['content'],
      asList(this.get(`lookup-items-by-lookup-code?${queryText({ lookupCode: code })}`, containerIds)),
    );
  }

  searchItemsByCode(code: string, withOtherVehicles: boolean, containerIds?: string[]): Reply<Lookup[]> {
    const body = { code, excludeLookupByOtherVehicles: withOtherVehicles };
    return shows(['content'], asList(this.post('search-lookup-items-by-code', body, containerIds)));
  }

  // What a plate is put together from is about no topic: read anew, it would interrupt the user.

  getMappedPlateSource(withOtherVehicles: boolean, containerIds?: string[]): Reply<Lookup[]> {
    const query = queryText({ excludeLookupByOtherVehicles: withOtherVehicles });
    return asList(this.get(`get-mapped-plate-sources?${query}`, containerIds));
  }

  getPlateKind(filter: PlateLookupFilter, containerIds?: string[]): Reply<Lookup[]> {
    const { plateSourceCode, excludeLookupByOtherVehicles } = filter;
    const query = queryText({ plateSourceCode, excludeLookupByOtherVehicles });
    return asList(this.get(`get-plate-kinds?${query}`, containerIds));
  }

  getPlateColors(filter: PlateLookupFilter, containerIds?: string[]): Reply<Lookup[]> {
    const { plateSourceCode, plateKindCode, excludeLookupByOtherVehicles } = filter;
    const query = queryText({ plateSourceCode, plateKindCode, excludeLookupByOtherVehicles });
    return asList(this.get(`get-plate-colors?${query}`, containerIds));
  }

  /** Never fails: gives nothing when the table can't be had. */
  getSelectItemsFromLookup(
    code: string,
    currentLanguage: string,
    containerIds?: string[],
  ): Observable<SelectItem[] | undefined> {
    return this.getAllByCode(code, containerIds).pipe(
      map(reply =>
        reply.isSuccess
          ? reply.data?.map(item => ({ key: item.code, value: this.getLocalizedName(item, currentLanguage) }))
          : undefined,
      ),
      catchError(() => of(undefined)),
    );
  }

  getLocalizedName(lookup: Lookup, currentLanguage: string): string {
    return localizedName(lookup, currentLanguage);
  }
}
