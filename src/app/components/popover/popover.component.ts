import { Component, Input } from '@angular/core';

/** The body of a popover with a short note; opened by the framework's popover service. */
@Component({ selector: 'app-popover', template: '<p class="ion-padding">{{ message }}</p>' })
export class PopoverComponent {
  /** As it is shown. */
  @Input() message = '';
}
