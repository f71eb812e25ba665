import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { CommonService } from '@app/services/core/common.service';

/** Replaces the whole app while the back end is under maintenance. It stays until the app is started again. */
@Component({
  selector: 'app-under-maintenance',
  templateUrl: './under-maintenance.page.html',
  styleUrl: './under-maintenance.page.scss',
  imports: [IonContent, TranslatePipe],
})
export class UnderMaintenancePage {
  constructor() {
    void inject(CommonService).hideSplashScreen();
  }
}
