import { Directive } from '@angular/core';

/**
 * The title of a page or dialog is its heading; `ScreenReader` names the page after it. The framework lets only small
 * titles take two lines and cuts off all others. The theme gives each the same letters.
 */
@Directive({ selector: 'ion-title', host: { role: 'heading', 'aria-level': '1', size: 'small' } })
export class TitleDirective {}
