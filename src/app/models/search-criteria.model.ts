/** One page of a list search; a filter that is absent or empty doesn't filter. */
export class SearchCriteria<F = object> {
  pageNo = 1;
  pageSize = 10;
  desc = false;
  searchFilters: F;

  constructor(searchFilters: F = {} as F) {
    this.searchFilters = searchFilters;
  }

  /** Every matching item in one answer. */
  static all<F>(searchFilters: F = {} as F): SearchCriteria<F> {
    return Object.assign(new SearchCriteria(searchFilters), { pageNo: 0, pageSize: 0 });
  }
}

/** The few searches that know no pages. */
export type FilterOnly<F> = Pick<SearchCriteria<F>, 'searchFilters'>;
