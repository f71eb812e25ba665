import { Component, EventEmitter, Input, Output } from '@angular/core';
import { SharedModule } from '@app/shared.module';

/**
 * The head of a page that is one step of several: `<app-step-frame title="…" [steps]="keys" [current]="1" />` before
 * the page's `ion-content`. Its back button goes one page back, unless the page takes `(back)`.
 */
@Component({
  selector: 'app-step-frame',
  templateUrl: './step-frame.component.html',
  styleUrl: './step-frame.component.scss',
  imports: [SharedModule],
})
export class StepFrameComponent {
  @Input({ required: true }) title!: string;
  /** The titles of the steps. Without them there is no bar. */
  @Input() steps: readonly string[] = [];
  /** The position of the present step; all are done when it lies behind the last one. */
  @Input() current = 0;
  @Input() hasBack = true;
  @Output() readonly back = new EventEmitter<void>();
  /** Whoever listens gets a help button. */
  @Output() readonly help = new EventEmitter<void>();
}
