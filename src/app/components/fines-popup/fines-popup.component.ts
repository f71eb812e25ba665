import { booleanAttribute, Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { PickerControl } from '@app/components/picker-control';
import { RequiredMarkComponent } from '@app/components/required-mark/required-mark.component';
import type { Fine } from '@app/models/fine.model';
import { OverlayService } from '@app/services/core/overlay.service';
import { SharedModule } from '@app/shared.module';
import { FinesModalComponent } from './fines-modal/fines-modal.component';

/** A field that opens a list of fines to tick. The host loads the list, and shows what has been chosen. */
@Component({
  selector: 'app-fines-popup',
  templateUrl: './fines-popup.component.html',
  styles: 'ion-icon { font-size: 18px; }',
  imports: [RequiredMarkComponent, SharedModule],
})
export class FinesPopupComponent {
  private readonly overlays = inject(OverlayService);
  private readonly form = new PickerControl();

  @Input() finesPreloaded?: Fine[] | null;
  /** Whole records in the order of ticking. Each tick changes this very list. */
  @Input() selectedFinesId?: Fine[] | null = [];
  @Input({ transform: booleanAttribute }) disabled = false;

  @Output() readonly selectedFinesIdChange = new EventEmitter<Fine[]>();
  @Output() readonly finesChanged = new EventEmitter<Fine[]>();

  async open(): Promise<void> {
    const chosen = await this.overlays.openModal<Fine[]>({
      component: FinesModalComponent,
      componentProps: { fines: this.finesPreloaded ?? [], selectedFines: this.selectedFinesId ?? [] },
      cssClass: 'vehicle-plate-component-popup',
    });
    if (chosen) {
      this.selectedFinesId = chosen;
      this.selectedFinesIdChange.emit(chosen);
      this.finesChanged.emit(chosen);
      this.form.report(chosen);
    }
  }
}
