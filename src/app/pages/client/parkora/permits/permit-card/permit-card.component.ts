import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { WarningBarComponent } from '@app/components/warning-bar/warning-bar.component';
import { FileViewer } from '@app/device/file-viewer';
import type { Permit } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { OverlayService } from '@app/services/core/overlay.service';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { vehicleName } from '@app/utilities/vehicles';
import { type PermitAction, permitActions, permitState } from '../permit-rules';

/** A permit of the list. It shows its document by itself; the pages for all else are the list's. */
@Component({
  selector: 'app-permit-card',
  templateUrl: './permit-card.component.html',
  styleUrl: './permit-card.component.scss',
  imports: [SharedModule, WarningBarComponent],
})
export class PermitCardComponent extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly viewer = inject(FileViewer);
  private readonly overlays = inject(OverlayService);

  @Input({ required: true }) permit!: Permit;
  @Output() readonly renew = new EventEmitter<void>();
  @Output() readonly picked = new EventEmitter<Exclude<PermitAction, 'download'>>();
  isDownloading = false;

  get name(): string {
    const { plateSource, platePrefix, plateNo } = this.permit;
    return vehicleName({ plateSourceName: plateSource, platePrefix, plateNumber: plateNo });
  }

  get state(): ReturnType<typeof permitState> {
    return permitState(this.permit);
  }

  async selectAction(): Promise<void> {
    const action = await this.overlays.openActions(this.name, permitActions(this.permit));
    if (action === 'download') {
      this.downloadPermit();
    } else if (action) {
      this.picked.emit(action);
    }
  }

  private downloadPermit(): void {
    this.send('isDownloading', this.parkora.downloadPDF(this.permit.permitNum), {
      done: ({ name, file }) => this.whenShown(() => void this.viewer.view(name, file, 'application/pdf')),
    });
  }
}
