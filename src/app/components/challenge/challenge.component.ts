import { Component, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { environment } from '@environments/environment';
import { ChallengeWidget } from './challenge-widget.component';

/**
 * Keeps machines away from a form: `<app-challenge #challenge for="resetPasswordEnabled" />`. A form whose switch is
 * off shows nothing and counts as passed.
 */
@Component({
  selector: 'app-challenge',
  template: '@if (isOn) { <app-challenge-widget (answered)="take($event)" /> }',
  styles: ':host { display: block; margin-block: 14px; }',
  imports: [ChallengeWidget],
})
export class ChallengeComponent {
  @Input({ required: true }) for!: keyof typeof environment.recaptcha;
  @Output() readonly changed = new EventEmitter<string | undefined>();
  @ViewChild(ChallengeWidget) private readonly widget?: ChallengeWidget;
  /** Good for one request. */
  token?: string;

  get isOn(): boolean {
    return environment.recaptcha[this.for];
  }

  get isPassed(): boolean {
    return !this.isOn || !!this.token;
  }

  take(token?: string): void {
    this.token = token;
    this.changed.emit(token);
  }

  reset(): void {
    this.take();
    this.widget?.reset();
  }
}
