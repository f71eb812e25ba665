import { booleanAttribute, Component, EventEmitter, Input, Output } from '@angular/core';
import type { ResidentialPropertyVM } from '@app/models/permit.model';
import { SharedModule } from '@app/shared.module';

/**
 * The homes that a permit can be issued for, one of which is chosen. The choice is the record itself: two contracts
 * for one flat share the address.
 */
@Component({
  selector: 'app-property-list',
  templateUrl: './property-list.component.html',
  styleUrl: './property-list.component.scss',
  imports: [SharedModule],
})
export class PropertyListComponent {
  @Input({ required: true }) properties: readonly ResidentialPropertyVM[] = [];
  @Input() selected?: ResidentialPropertyVM;
  /** Owners have no tenancy contract. */
  @Input({ transform: booleanAttribute }) showsContract = false;
  @Input({ transform: booleanAttribute }) disabled = false;
  @Output() readonly selectedChange = new EventEmitter<ResidentialPropertyVM>();
}
