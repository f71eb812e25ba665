import { Directive } from '@angular/core';

/** The framework lets only small titles take two lines and cuts off all others. The theme gives each the same letters. */
@Directive({ selector: 'ion-title', host: { size: 'small' } })
export class TitleDirective {}
