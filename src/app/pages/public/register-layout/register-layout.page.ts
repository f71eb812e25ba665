import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { TourComponent } from '@app/components/tour/tour.component';
import { TourService } from '@app/services/core/tour.service';

/** Frames every page of the signed-out area. */
@Component({
  selector: 'app-register-layout',
  template: `
    <ion-router-outlet id="main-content" />
    @if (isTourVisible | async) {
      @defer (on immediate) {
        <app-tour />
      }
    }
  `,
  imports: [AsyncPipe, IonRouterOutlet, TourComponent],
})
export class RegisterLayoutPage {
  readonly isTourVisible = inject(TourService).isVisible;
}
