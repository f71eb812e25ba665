import { Component, Input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Opens the side menu; it stands at the start of the header of every page that the menu leads to. Where another page
 * leads there too, it is given an address and becomes the arrow back.
 */
@Component({
  selector: 'app-menu-button',
  template: `
    @if (back) {
      <ion-back-button text="" [defaultHref]="back" [attr.aria-label]="'general.back' | translate" />
    } @else {
      <ion-menu-button [autoHide]="false" [attr.aria-label]="'general.menu' | translate">
        <img src="assets/images/menu-icon.png" alt="" />
      </ion-menu-button>
    }
  `,
  styles: ':host { display: contents; }',
  imports: [IonBackButton, IonMenuButton, TranslatePipe],
})
export class MenuButtonComponent {
  /** Where the arrow leads after a fresh start; else it goes one page back. */
  @Input() back?: string;
}
