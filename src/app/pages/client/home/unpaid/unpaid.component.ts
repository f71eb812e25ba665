import { Component, EventEmitter, Input, Output } from '@angular/core';
import { BasicsModule } from '@app/basics.module';

/** What the user owes for passages through toll gates. */
@Component({
  selector: 'app-home-unpaid',
  templateUrl: './unpaid.component.html',
  styleUrl: './unpaid.component.scss',
  imports: [BasicsModule],
})
export class UnpaidComponent {
  @Input() total?: number;
  @Input() failed = false;
  @Output() readonly pay = new EventEmitter<void>();
}
