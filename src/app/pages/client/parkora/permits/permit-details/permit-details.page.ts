import { Component, inject } from '@angular/core';
import { StepFrameComponent } from '@app/components/step-frame/step-frame.component';
import { FileViewer } from '@app/device/file-viewer';
import { Steps } from '@app/enum/steps.enum';
import type { Permit } from '@app/models/permit.model';
import { BaseComponent } from '@app/pages/base.component';
import { ParkoraService } from '@app/services/parkora.service';
import { SharedModule } from '@app/shared.module';
import { permitsAddress } from '../permits-address';

/** All that is known of one permit, and its document. */
@Component({
  selector: 'app-permit-details',
  templateUrl: './permit-details.page.html',
  imports: [SharedModule, StepFrameComponent],
})
export class PermitDetailsPage extends BaseComponent {
  private readonly parkora = inject(ParkoraService);
  private readonly viewer = inject(FileViewer);

  readonly permit = this.needs<Permit>(Steps.PermitDetails, permitsAddress());
  isDownloading = false;

  downloadPDF({ permitNum }: Permit): void {
    this.send('isDownloading', this.parkora.downloadPDF(permitNum), {
      done: ({ name, file }) => this.whenShown(() => void this.viewer.view(name, file, 'application/pdf')),
    });
  }
}
