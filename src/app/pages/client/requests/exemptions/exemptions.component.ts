import { Component, inject } from '@angular/core';
import type { Paged, ReplyEnvelope } from '@app/models/reply-envelope.model';
import type { TvrRequest, TvrRequestFilter } from '@app/models/tvr-request.model';
import { ListPage } from '@app/pages/list-page';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { RequestOpener, type RequestPage } from '../request-opener';
import { isSentBack, statusClass } from '../request-status';

/** Exemptions and grievances. The page around it starts its loads and edits its filter. */
@Component({
  selector: 'app-exemptions',
  templateUrl: './exemptions.component.html',
  styleUrl: './exemptions.component.scss',
  imports: [SharedModule],
  providers: [RequestOpener],
})
export class ExemptionsComponent extends ListPage<TvrRequest, TvrRequestFilter> {
  private readonly cases = inject(CaseSubmissionService);
  private readonly opener = inject(RequestOpener);

  readonly statusClass = statusClass;
  /** What more than an update the officer asks for, by the number of the last status. */
  readonly demands: Record<number, string> = { 10: 'requests.complete' };

  override getAll(): Reply<Paged<TvrRequest>> {
    return this.cases.searchRequests(this.activeFilter);
  }

  override getItemsFromResult(reply: ReplyEnvelope<Paged<TvrRequest>>): TvrRequest[] {
    return super
      .getItemsFromResult(reply)
      .map(request => ({ ...request, isUpdateAllowed: isSentBack(request) }));
  }

  viewExemptionItem(request: TvrRequest): void {
    this.open(request, 'request-details');
  }

  update(request: TvrRequest): void {
    this.open(request, 'request-update');
  }

  private open(request: TvrRequest, page: RequestPage): void {
    this.opener.open(request, page, ['requestsId']);
  }
}
