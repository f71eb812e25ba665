import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

/** Frames every page of the signed-out area. */
@Component({
  selector: 'app-register-layout',
  template: '<ion-router-outlet id="main-content" />',
  imports: [IonRouterOutlet],
})
export class RegisterLayoutPage {}
