import { Component, EventEmitter, Input, Output } from '@angular/core';
import { BasicsModule } from '@app/basics.module';

const buttonColors = { red: 'danger', yellow: 'warning', neutral: 'primary' };

/** One line of news about what the user has, with the button that sees to it. */
@Component({
  selector: 'app-warning-bar',
  templateUrl: './warning-bar.component.html',
  styleUrl: './warning-bar.component.scss',
  imports: [BasicsModule],
})
export class WarningBarComponent {
  readonly buttonColors = buttonColors;

  @Input() look: keyof typeof buttonColors = 'red';
  /** A glyph's class, such as "icon-fines". */
  @Input({ required: true }) icon!: string;
  @Input({ required: true }) text!: string;
  /** Without it there is nothing to see to. */
  @Input() button?: string;
  /** What the button is for, where a page has several of them. */
  @Input() subject?: string;
  @Output() readonly pressed = new EventEmitter<void>();
}
