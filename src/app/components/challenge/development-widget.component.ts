import { Component, EventEmitter, Output } from '@angular/core';

/** A box that any developer or journey can tick. Each tick gives a new answer, which can also expire or fail. */
@Component({
  selector: 'app-challenge-widget',
  template: `
    <label><input type="checkbox" [checked]="isTicked" (change)="tick()" /> I am not a robot</label>
    <button type="button" (click)="reset()">Expire</button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      /* As wide as the real one. */
      inline-size: min(304px, 100%);
      min-block-size: 62px;
      padding-inline: 14px 6px;
      border: 1px solid var(--ion-border-color);
      border-radius: 12px;
      background: var(--white);
    }
    label {
      display: flex;
      align-items: center;
      gap: 12px;
      min-block-size: 44px;
    }
    input {
      inline-size: 22px;
      block-size: 22px;
      accent-color: var(--ion-color-success);
    }
    button {
      min-block-size: 44px;
      padding-inline: 10px;
      background: none;
      color: var(--ion-color-medium);
      font-size: var(--text-small);
    }
  `,
})
export class ChallengeWidget {
  @Output() readonly answered = new EventEmitter<string | undefined>();
  /** This one is always there. */
  @Output() readonly failed = new EventEmitter<void>();
  isTicked = false;

  tick(): void {
    this.isTicked = !this.isTicked;
    // `randomUUID` is missing on a phone that loads its pages from a computer nearby, without a certificate.
    this.answered.emit(this.isTicked ? `development-${Math.random()}` : undefined);
  }

  reset(): void {
    this.isTicked = false;
    this.answered.emit(undefined);
  }
}
