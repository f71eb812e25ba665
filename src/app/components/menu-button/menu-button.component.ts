import { Component } from '@angular/core';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { TranslatePipe } from '@ngx-translate/core';

/** Opens the side menu; it stands at the start of the header of every page that the menu leads to. */
@Component({
  selector: 'app-menu-button',
  template: `
    <ion-menu-button [attr.aria-label]="'general.menu' | translate">
      <img src="assets/images/menu-icon.png" alt="" />
    </ion-menu-button>
  `,
  styles: ':host { display: contents; }',
  imports: [IonMenuButton, TranslatePipe],
})
export class MenuButtonComponent {}
