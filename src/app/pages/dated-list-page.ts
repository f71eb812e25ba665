import { Directive } from '@angular/core';
import type { Paged } from '@app/models/reply-envelope.model';
import { lastMonth } from '@app/utilities/dates';
import { ListPage } from './list-page';

interface Dates {
  dateFrom?: string;
  dateTo?: string;
}

/** A list that shows the last month until the user chooses other dates. */
@Directive()
export abstract class DatedListPage<T, F extends Dates, D = Paged<T>> extends ListPage<T, F, D> {
  private hasOwnDates = false;

  /** The last month ends today, also on a page that was left open yesterday. What was picked in the panel stays. */
  override ionViewWillEnter(): void {
    if (!this.hasOwnDates) {
      const { dateFrom, dateTo } = this.filter.searchFilters;
      const isPicked = dateFrom !== this.usualFilters.dateFrom || dateTo !== this.usualFilters.dateTo;
      this.initFilters();
      Object.assign(this.filter.searchFilters, isPicked && { dateFrom, dateTo });
    }
    super.ionViewWillEnter();
  }

  /** The phone may have slept over midnight. */
  protected override readAnew(): void {
    if (!this.hasOwnDates && !this.showFilter) {
      this.initFilters();
    }
    super.readAnew();
  }

  override search(): void {
    const { dateFrom, dateTo } = this.filter.searchFilters;
    const usual = lastMonth();
    this.hasOwnDates = dateFrom !== usual.dateFrom || dateTo !== usual.dateTo;
    super.search();
  }

  override clearFilters(): void {
    super.clearFilters();
    this.hasOwnDates = false;
    this.initFilters();
  }

  private initFilters(): void {
    Object.assign(this.usualFilters, lastMonth());
    Object.assign(this.filter.searchFilters, lastMonth());
    Object.assign(this.activeFilter.searchFilters, lastMonth());
  }
}
