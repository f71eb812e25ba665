import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { CommonService } from '@app/services/core/common.service';

@Component({
  selector: 'app-home',
  templateUrl: './home.page.html',
  imports: [IonButton, IonContent, TranslatePipe],
})
export class HomePage {
  private readonly authentication = inject(AuthenticationService);
  private readonly navigation = inject(NavController);
  readonly name = this.authentication.getName();

  constructor() {
    void inject(CommonService).hideSplashScreen();
  }

  logout(): void {
    this.authentication.logout();
    void this.navigation.navigateRoot('/public/login');
  }
}
