import { inject, Injectable } from '@angular/core';
import { Steps } from '@app/enum/steps.enum';
import { AuthenticationService } from './authentication.service';

/** Carries whole records from one page to the next. What it holds belongs to the signed-in user. */
@Injectable({ providedIn: 'root' })
export class StepperService {
  private readonly values = new Map<Steps, unknown>();

  constructor() {
    inject(AuthenticationService).signedOut.subscribe(() => {
      const tried = this.values.get(Steps.TriedBiometric);
      this.values.clear();
      this.values.set(Steps.TriedBiometric, tried);
    });
  }

  set(key: Steps, value?: unknown): void {
    this.values.set(key, value);
  }

  get<T>(key: Steps): T | undefined {
    return this.values.get(key) as T | undefined;
  }

  /** For what counts once: by the next entry the user may have chosen something else. */
  take<T>(key: Steps): T | undefined {
    const value = this.get<T>(key);
    this.set(key);
    return value;
  }
}
