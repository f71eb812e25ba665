import { Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { CommonService } from '@app/services/core/common.service';
import { LoginService } from '@app/services/core/login.service';

@Component({
  selector: 'app-login',
  templateUrl: './login.page.html',
  imports: [FormsModule, IonButton, IonContent, IonInput, TranslatePipe],
})
export class LoginPage {
  private readonly authentication = inject(AuthenticationService);
  private readonly loginService = inject(LoginService);
  username = '';
  password = '';
  isRequestSent = false;

  constructor() {
    void inject(CommonService).hideSplashScreen();
  }

  async login(): Promise<void> {
    if (this.isRequestSent || !this.username || !this.password) {
      return;
    }
    this.isRequestSent = true;
    try {
      await firstValueFrom(
        this.authentication.login(this.username, encodeURIComponent(this.password), undefined, ['loginId']),
      );
      await ((await this.loginService.isNeedRefelection())
        ? this.loginService.reflectVehicles()
        : this.loginService.goToClient());
    } catch (error) {
      this.loginService.loginErrorMessage(error as { status: number; error: unknown });
    }
    this.isRequestSent = false;
  }
}
