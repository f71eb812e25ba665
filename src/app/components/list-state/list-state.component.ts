import { Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ListState } from '@app/services/calls/outcome';

/**
 * What stands in place of a list's records: lines while they load, a hint when they can't be had, or that there are
 * none. A page that reads a single record gives `[list]="{ state }"` and no text.
 */
@Component({
  selector: 'app-list-state',
  templateUrl: './list-state.component.html',
  imports: [TranslatePipe],
})
export class ListStateComponent {
  @Input({ required: true }) list!: { entities?: unknown[]; isFiltered?: boolean; state: ListState };
  @Input() picture?: string;
  @Input() text = '';
  /** For a list that can't be pulled down. */
  @Input() failure = 'general.loadFailed';
}
