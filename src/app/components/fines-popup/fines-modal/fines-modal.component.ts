import { Component, inject, Input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { ModalHeaderComponent } from '@app/components/modal-header/modal-header.component';
import type { Fine } from '@app/models/fine.model';
import { SharedModule } from '@app/shared.module';
import { fineName } from '@app/utilities/fines';
import { sameId } from '@app/utilities/replies';
import { FineCardItemComponent } from '../fine-card-item/fine-card-item.component';

/** Fines to tick. It changes the given selection itself, and closes with it. */
@Component({
  selector: 'app-fines-modal',
  templateUrl: './fines-modal.component.html',
  imports: [FineCardItemComponent, ModalHeaderComponent, SharedModule],
})
export class FinesModalComponent {
  private readonly modals = inject(ModalController);
  private readonly translate = inject(TranslateService);

  @Input() fines: Fine[] = [];
  @Input() selectedFines: Fine[] = [];

  name(fine: Fine): string {
    return fineName(fine, this.translate);
  }

  isSelected(fine: Fine): boolean {
    return this.selectedFines.some(({ id }) => sameId(id, fine.id));
  }

  toggle(fine: Fine): void {
    const index = this.selectedFines.findIndex(({ id }) => sameId(id, fine.id));
    if (index < 0) {
      this.selectedFines.push(fine);
    } else {
      this.selectedFines.splice(index, 1);
    }
  }

  close(): void {
    void this.modals.dismiss(this.selectedFines);
  }
}
