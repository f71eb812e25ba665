import {
  HTTP_INTERCEPTORS,
  HttpClient,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import { inject, NgModule, provideAppInitializer } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { RouteReuseStrategy } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideTranslateService, TranslateLoader } from '@ngx-translate/core';
import { AppComponent } from './app.component';
import { AppRoutingModule } from './app-routing.module';
import { deviceProviders } from './device/device.providers';
import { FileViewer } from './device/file-viewer';
import { Interceptor } from './interceptors/interceptor';
import { provideIonic } from './ionic.providers';
import { LanguageService } from './services/core/language.service';
import { ScreenReader } from './services/core/screen-reader.service';
import { createTranslateLoader } from './utilities/translate-loader';

@NgModule({
  declarations: [AppComponent],
  // The last three for both first pages: see `first-load.ts`.
  imports: [
    BrowserModule,
    AppRoutingModule,
    IonApp,
    IonRouterOutlet,
    IonSpinner,
    IonButton,
    IonContent,
    IonIcon,
  ],
  providers: [
    provideIonic({
      // One look on both systems.
      mode: 'md',
      swipeBackEnabled: false,
      hardwareBackButton: true,
    }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideHttpClient(withInterceptorsFromDi()),
    { provide: HTTP_INTERCEPTORS, useClass: Interceptor, multi: true },
    provideTranslateService({
      loader: { provide: TranslateLoader, useFactory: createTranslateLoader, deps: [HttpClient] },
    }),
    // No page is drawn before its texts are there.
    provideAppInitializer(() => inject(LanguageService).textsLoaded),
    // Files that an earlier run has opened must go at a sign-out, too.
    provideAppInitializer(() => void inject(FileViewer)),
    provideAppInitializer(() => void inject(ScreenReader)),
    deviceProviders,
  ],
  bootstrap: [AppComponent],
})
export class AppModule {}
