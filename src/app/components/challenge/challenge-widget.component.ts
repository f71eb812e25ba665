import { Component, EventEmitter, inject, Output, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  RECAPTCHA_LOADER_OPTIONS,
  RECAPTCHA_SETTINGS,
  RecaptchaComponent,
  RecaptchaLoaderService,
  type RecaptchaLoaderOptions,
  RecaptchaModule,
} from 'ng-recaptcha-2';
import { fromEvent, merge, take, throwError, timeout, switchMap } from 'rxjs';
import { environment } from '@environments/environment';
import { LanguageService } from '@app/services/core/language.service';

const longestLoadMs = 15_000;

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
  /** The service can't be reached. Another widget tries again. */
  @Output() readonly failed = new EventEmitter<void>();
  @ViewChild(RecaptchaComponent) private readonly box?: RecaptchaComponent;

  constructor() {
    const loaded = inject(RecaptchaLoaderService).ready;
    const script = document.querySelector('script[src*="/recaptcha/api.js"]');
    const broken = fromEvent(script ?? document.head, 'error').pipe(
      switchMap(() => throwError(() => new Error('The challenge could not be loaded.'))),
    );
    merge(loaded, broken)
      .pipe(take(1), timeout(longestLoadMs), takeUntilDestroyed())
      .subscribe({
        error: () => {
          script?.remove();
          // The loader keeps its first try for good.
          Object.assign(RecaptchaLoaderService, { ready: null });
          this.failed.emit();
        },
      });
  }

  reset(): void {
    this.box?.reset();
  }
}
