import { Directive, inject, type QueryList, ViewChildren } from '@angular/core';
import { DateFieldComponent } from '@app/components/date-field/date-field.component';
import { Events } from '@app/services/core/events';
import { BaseComponent } from './base.component';

/** A page whose filter panel takes the place of its content while it is open. */
@Directive()
export abstract class FilterPage extends BaseComponent {
  protected readonly events = inject(Events);

  showFilter = false;
  @ViewChildren(DateFieldComponent) private readonly dateFields?: QueryList<DateFieldComponent>;

  /** Whoever is led here by a notification wants to see its news. */
  override ngOnInit(): void {
    this.untilDestroyed.add(this.events.subscribe('notification:opened', () => this.closeFilters()));
    super.ngOnInit();
  }

  get filterDisplay(): 'block' | 'none' {
    return this.showFilter ? 'block' : 'none';
  }

  get contentDisplay(): 'block' | 'none' {
    return this.showFilter ? 'none' : 'block';
  }

  /** Opens the panel, or closes the open one. */
  openFilters(): void {
    if (this.showFilter) {
      this.closeFilters();
    } else {
      this.showFilter = true;
    }
  }

  /** Also called by the phone's back button. */
  closeFilters(): void {
    this.showFilter = false;
    this.dateFields?.forEach(field => field.close());
  }
}
