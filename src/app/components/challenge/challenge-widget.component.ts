import { Component, EventEmitter, inject, Output, ViewChild } from '@angular/core';
import {
  RECAPTCHA_LOADER_OPTIONS,
  RECAPTCHA_SETTINGS,
  RecaptchaComponent,
  RecaptchaLoaderService,
  type RecaptchaLoaderOptions,
  RecaptchaModule,
} from 'ng-recaptcha-2';
import { environment } from '@environments/environment';
import { LanguageService } from '@app/services/core/language.service';

function speakLanguageOfApp(): RecaptchaLoaderOptions {
  const { currentLanguage } = inject(LanguageService);
  return {
    onBeforeLoad: url => {
      url.searchParams.set('hl', currentLanguage);
      return { url };
    },
  };
}

/** The service's own box. Development builds put a plain tick box in place of this file. */
@Component({
  selector: 'app-challenge-widget',
  template: `<re-captcha
    errorMode="handled"
    (resolved)="answered.emit($event ?? undefined)"
    (errored)="answered.emit(undefined)"
  />`,
  imports: [RecaptchaModule],
  providers: [
    RecaptchaLoaderService,
    { provide: RECAPTCHA_SETTINGS, useValue: { siteKey: environment.recaptchaSiteKey } },
    { provide: RECAPTCHA_LOADER_OPTIONS, useFactory: speakLanguageOfApp },
  ],
})
export class ChallengeWidget {
  /** Nothing when an answer has expired or the service has failed. */
  @Output() readonly answered = new EventEmitter<string | undefined>();
  @ViewChild(RecaptchaComponent) private readonly box?: RecaptchaComponent;

  reset(): void {
    this.box?.reset();
  }
}
