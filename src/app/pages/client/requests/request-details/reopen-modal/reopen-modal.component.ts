import { Component, inject, Input } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import { SharedModule } from '@app/shared.module';

const maxLength = 500;

/** Asks why a closed request shall be opened again. Closes with the reason as it was typed, or with nothing. */
@Component({
  selector: 'app-reopen-modal',
  templateUrl: './reopen-modal.component.html',
  styleUrl: './reopen-modal.component.scss',
  imports: [SharedModule, TextAreaComponent],
})
export class ReopenModalComponent {
  private readonly modals = inject(ModalController);

  @Input() reason = '';

  get isValid(): boolean {
    return !!this.reason && this.reason.length <= maxLength;
  }

  closeDialog(reason?: string): void {
    void this.modals.dismiss(reason, reason ? 'save' : 'close');
  }
}
