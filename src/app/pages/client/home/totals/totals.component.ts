import { Component, Input } from '@angular/core';
import { BasicsModule } from '@app/basics.module';
import { AccordionComponent } from '@app/components/accordion/accordion.component';

/** All that was ever paid for passages through toll gates, and all that is still due. */
@Component({
  selector: 'app-home-totals',
  templateUrl: './totals.component.html',
  styleUrl: './totals.component.scss',
  imports: [BasicsModule, AccordionComponent],
})
export class TotalsComponent {
  @Input() paid?: number;
  @Input() unpaid?: number;
  @Input() failed = false;

  get nothingIsKnown(): boolean {
    return this.failed && this.paid === undefined && this.unpaid === undefined;
  }
}
