import { Component, inject } from '@angular/core';
import type { ComplaintCase, ComplaintFilter } from '@app/models/complaint.model';
import { ListPage } from '@app/pages/list-page';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { MessagesService } from '@app/services/core/messages.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { caseDate } from './case-date';

/** Complaint cases. The page around it starts its loads. */
@Component({
  selector: 'app-complaints',
  templateUrl: './complaints.component.html',
  styleUrl: './complaints.component.scss',
  imports: [SharedModule],
})
export class ComplaintsComponent extends ListPage<ComplaintCase, ComplaintFilter, ComplaintCase[]> {
  private readonly cases = inject(CaseSubmissionService);
  private readonly messages = inject(MessagesService);

  override readonly isWholeList = true;
  readonly caseDate = caseDate;

  override getAll(): Reply<ComplaintCase[]> {
    return this.cases.getAllComplaints();
  }

  showDetails({ description, resolution, createdDate, closedDate }: ComplaintCase): void {
    const line = (label: string, value?: string | null): { label: string; value: string } => ({
      label: this.translateService.instant(label),
      value: value || '—',
    });
    void this.messages.showAgreeConfirmAlert(
      'payments.details',
      [
        line('submitRequest.description', description),
        line('general.resolution', resolution),
        line('walletCard.creationDate', createdDate),
        line('complieantFiled.closureDate', closedDate),
      ],
      'general.close',
    );
  }
}
