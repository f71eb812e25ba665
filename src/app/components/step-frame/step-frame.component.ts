import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { Router } from '@angular/router';
import { SharedModule } from '@app/shared.module';
import { areaOf } from '@app/utilities/area';

export interface Step {
  title: string;
  /** A glyph's class, such as "icon-car-red", in place of the step's number. */
  icon?: string;
}

/**
 * The head of a page that is one step of several: `<app-step-frame title="…" [steps]="keys" [current]="1" />` before
 * the page's `ion-content`. Its back button goes one page back, unless the page takes `(back)`. What stands between the
 * tags, such as `app-menu-button`, comes before the arrow.
 */
@Component({
  selector: 'app-step-frame',
  templateUrl: './step-frame.component.html',
  styleUrl: './step-frame.component.scss',
  imports: [SharedModule],
  // The key would show as a hint and be read aloud.
  host: { '[attr.title]': 'null' },
})
export class StepFrameComponent {
  @Input({ required: true }) title!: string;
  /** The steps, or just their titles. Without them there is no bar. */
  @Input({ transform: withTitles }) steps: readonly Step[] = [];
  /** The position of the present step; all are done when it lies behind the last one. */
  @Input() current = 0;
  @Input() hasBack = true;
  /** Where the arrow leads when no page lies below. */
  @Input() home = `/${areaOf(inject(Router).url).home}`;
  /** Switches the arrow off while something is sent; `holdsBack` does so for the phone's button. */
  @Input() isBusy = false;
  @Output() readonly back = new EventEmitter<void>();
  /** Whoever listens gets a help button. */
  @Output() readonly help = new EventEmitter<void>();
}

function withTitles(steps: readonly (Step | string)[]): Step[] {
  return steps.map(step => (typeof step === 'string' ? { title: step } : step));
}
