import { ElementRef, type EnvironmentProviders, type Provider } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';

/** For tests: what every page asks for, doing nothing. A test's own providers follow and win. */
export const pageProviders = (): (Provider | EnvironmentProviders)[] => [
  provideTranslateService(),
  { provide: ElementRef, useValue: new ElementRef(document.createElement('div')) },
  { provide: NavController, useValue: {} },
  {
    provide: AuthenticationService,
    useValue: { signedOut: NEVER, signOuts: 0, getUsername: () => 'a' },
  },
  { provide: MessagesService, useValue: {} },
];
