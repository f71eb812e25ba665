import { Component, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { environment } from '@environments/environment';
import { ChallengeWidget } from './challenge-widget.component';

/**
 * Keeps machines away from a form: `<app-challenge #challenge for="resetPasswordEnabled" />`. A form whose switch is
 * off shows nothing and counts as passed. The page calls `tryAgain` when it is entered.
 */
@Component({
  selector: 'app-challenge',
  template: `
    @if (isOn) {
      @if (hasFailed) {
        <p role="alert">{{ 'login.challengeFailed' | translate }}</p>
        <ion-button fill="outline" (click)="tryAgain()">{{ 'general.refresh' | translate }}</ion-button>
      } @else {
        <app-challenge-widget (answered)="take($event)" (failed)="hasFailed = true" />
      }
    }
  `,
  styles: ':host { display: block; margin-block: 14px; }',
  imports: [ChallengeWidget, IonButton, TranslatePipe],
})
export class ChallengeComponent {
  @Input({ required: true }) for!: keyof typeof environment.recaptcha;
  @Output() readonly changed = new EventEmitter<string | undefined>();
  @ViewChild(ChallengeWidget) private readonly widget?: ChallengeWidget;
  /** Good for one request. */
  token?: string;
  hasFailed = false;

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

  /** Loads the challenge once more if it could not be had. */
  tryAgain(): void {
    this.hasFailed = false;
  }
}
