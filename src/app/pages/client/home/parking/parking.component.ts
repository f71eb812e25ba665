import { Component, EventEmitter, Output } from '@angular/core';
import { BasicsModule } from '@app/basics.module';

/** The ways to a place in public parking. */
@Component({
  selector: 'app-home-parking',
  templateUrl: './parking.component.html',
  styleUrl: './parking.component.scss',
  imports: [BasicsModule],
})
export class ParkingComponent {
  @Output() readonly residentialPermit = new EventEmitter<void>();
  @Output() readonly ticket = new EventEmitter<void>();
  @Output() readonly limitedTermPermit = new EventEmitter<void>();
}
