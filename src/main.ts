import { provideZoneChangeDetection } from '@angular/core';
import { platformBrowser } from '@angular/platform-browser';
import { AppModule } from './app/app.module';
import { fetchDashboard } from './app/first-load';

fetchDashboard();

platformBrowser()
  .bootstrapModule(AppModule, {
    // Not coalesced: form fields take over their state (valid, touched) in the frame after an event.
    applicationProviders: [provideZoneChangeDetection()],
  })
  .catch(error => console.error(error));
