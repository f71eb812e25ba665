import { NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { RouterModule } from '@angular/router';
import { IonApp, IonRouterOutlet, provideIonicAngular } from '@ionic/angular';
import { AppComponent } from './app.component';
import { deviceProviders } from './device/device.providers';

@NgModule({
  declarations: [AppComponent],
  imports: [BrowserModule, RouterModule.forRoot([]), IonApp, IonRouterOutlet],
  providers: [
    // In a browser, too, where the back button is a key.
    provideIonicAngular({ hardwareBackButton: true }),
    deviceProviders,
  ],
  bootstrap: [AppComponent],
})
export class AppModule {}
