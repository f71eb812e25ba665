import { Component, EventEmitter, Input, Output } from '@angular/core';
import { BasicsModule } from '@app/basics.module';

/** The foot of a filter panel, which is a form: "Search" sends it, "Reset" takes all filters away. */
@Component({
  selector: 'app-filter-actions',
  template: `
    <ion-button type="submit" color="secondary" expand="block" [class.busy]="isSearching">
      @if (isSearching) {
        <ion-spinner slot="start" aria-hidden="true" />
      } @else {
        <ion-icon slot="start" name="search-outline" aria-hidden="true" />
      }
      {{ 'general.search' | translate }}
    </ion-button>
    <ion-button expand="block" fill="outline" (click)="cleared.emit()">{{
      'general.reset' | translate
    }}</ion-button>
  `,
  styles: ':host { display: block; }',
  imports: [BasicsModule],
})
export class FilterActionsComponent {
  /** Shows that a search is under way, and yet takes another one, which replaces it. */
  @Input() isSearching = false;
  @Output() readonly cleared = new EventEmitter<void>();
}
