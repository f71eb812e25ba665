import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The star beside the name of a picker or a document that its form needs. The framework's fields take `isRequired`. */
@Component({
  selector: 'app-required-mark',
  // The star never stands alone on a line.
  template: `&nbsp;<span role="img" [attr.aria-label]="'general.required' | translate">*</span>`,
  styles: ':host { color: var(--ion-color-danger); }',
  imports: [TranslatePipe],
})
export class RequiredMarkComponent {}
