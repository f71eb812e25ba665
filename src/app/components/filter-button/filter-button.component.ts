import { Component, Input } from '@angular/core';
import { BasicsModule } from '@app/basics.module';

/** Opens and closes the filter panel; it stands at the end of the header of a `FilterPage`. */
@Component({
  selector: 'app-filter-button',
  template: `
    <ion-button
      [attr.aria-label]="(isInUse ? 'general.filterInUse' : 'general.filter') | translate"
      [attr.aria-expanded]="isOpen"
    >
      <ion-icon
        slot="icon-only"
        aria-hidden="true"
        [name]="isOpen ? 'close-outline' : isInUse ? 'funnel' : 'funnel-outline'"
      />
      @if (isInUse && !isOpen) {
        <span class="mark"></span>
      }
    </ion-button>
  `,
  styleUrl: './filter-button.component.scss',
  imports: [BasicsModule],
})
export class FilterButtonComponent {
  @Input({ required: true }) isOpen!: boolean;
  /** The list leaves something out. */
  @Input() isInUse = false;
}
