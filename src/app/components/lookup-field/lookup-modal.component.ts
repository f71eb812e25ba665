import { Component, inject, Input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { ModalHeaderComponent } from '@app/components/modal-header/modal-header.component';
import type { Lookup } from '@app/models/lookup.model';
import { SharedModule } from '@app/shared.module';
import { LookupFaceComponent, type LookupLook } from './lookup-face.component';

/** The list of a lookup field. Closes with the chosen item, or with nothing. */
@Component({
  selector: 'app-lookup-modal',
  templateUrl: './lookup-modal.component.html',
  styleUrl: './lookup-modal.component.scss',
  imports: [LookupFaceComponent, ModalHeaderComponent, SharedModule],
})
export class LookupModal {
  private readonly modals = inject(ModalController);

  @Input() lookups: Lookup[] = [];
  @Input() selectedLookup?: Lookup;
  @Input() title = '';
  @Input() look: LookupLook = 'name';
  @Input() plateSourceCode?: string | null;

  close(lookup?: Lookup): void {
    void this.modals.dismiss(lookup);
  }
}
