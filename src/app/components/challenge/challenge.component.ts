import { Component, ElementRef, EventEmitter, inject, Input, Output, ViewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { environment } from '@environments/environment';
import { ChallengeWidget } from './challenge-widget.component';

/**
 * Keeps machines away from a form: `<app-challenge #challenge for="resetPasswordEnabled" />`. A form whose switch is
 * off shows nothing and counts as passed. What could not be loaded is tried again when the page is entered.
 */
@Component({
  selector: 'app-challenge',
  template: `
    @if (isOn) {
      @if (hasFailed) {
        <p role="alert">{{ 'login.challengeFailed' | translate }}</p>
        <ion-button fill="outline" (click)="tryAgain()">{{ 'general.refresh' | translate }}</ion-button>
      } @else {
        <app-challenge-widget (answered)="take($event)" (failed)="fail()" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      margin-block: 14px;
    }
    /* An empty grid would take room where the switch is off. */
    :host(:not(:empty)) {
      display: grid;
      justify-items: center;
      text-align: center;
    }
  `,
  imports: [ChallengeWidget, IonButton, TranslatePipe],
})
export class ChallengeComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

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

  fail(): void {
    this.hasFailed = true;
    const page = this.host.closest('.ion-page');
    page?.addEventListener('ionViewWillEnter', () => this.tryAgain(), { once: true });
  }

  tryAgain(): void {
    this.hasFailed = false;
  }
}
