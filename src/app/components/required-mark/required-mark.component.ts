import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The star beside the name of a picker or a document that its form needs. The framework's fields take `isRequired`. */
@Component({
  selector: 'app-required-mark',
  // Drawn by the style, the star is no part of the name. It never stands alone on a line.
  template: `<span role="img" [attr.aria-label]="'general.required' | translate"></span>`,
  styles: `
    span::after {
      content: '\\00a0*';
      color: var(--ion-color-danger);
    }
  `,
  imports: [TranslatePipe],
})
export class RequiredMarkComponent {}
