import { Component, Input } from '@angular/core';
import { SharedModule } from '@app/shared.module';

/** How a payment ended. What stands between the tags, such as a logo, comes below the mark. */
@Component({
  selector: 'app-result-box',
  templateUrl: './result-box.component.html',
  styleUrl: './result-box.component.scss',
  imports: [SharedModule],
})
export class ResultBoxComponent {
  @Input({ required: true }) success!: boolean;
  @Input({ required: true }) text!: string;
  /** Introduces the reference. */
  @Input() referenceText = '';
  /** "-" stands for a payment to which the gateway gave none. */
  @Input() reference?: string | null;
}
