import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Steps } from '@app/enum/steps.enum';
import type { Paged } from '@app/models/reply-envelope.model';
import type { TvrRequest, TvrRequestFilter } from '@app/models/tvr-request.model';
import { ListPage } from '@app/pages/list-page';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { isSentBack, statusClass } from '../request-status';

/** Exemptions and grievances. The page around it starts its loads and edits its filter. */
@Component({
  selector: 'app-exemptions',
  templateUrl: './exemptions.component.html',
  styleUrl: './exemptions.component.scss',
  imports: [SharedModule],
})
export class ExemptionsComponent extends ListPage<TvrRequest, TvrRequestFilter> {
  private readonly cases = inject(CaseSubmissionService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly statusClass = statusClass;
  readonly isSentBack = isSentBack;
  /** What more than an update the officer asks for, by the number of the last status. */
  readonly demands: Record<number, string> = { 10: 'requests.complete' };

  override getAll(): Reply<Paged<TvrRequest>> {
    return this.cases.searchRequests(this.activeFilter);
  }

  viewExemptionItem(request: TvrRequest): void {
    this.open(request, 'request-details');
  }

  update(request: TvrRequest): void {
    this.open(request, 'request-update');
  }

  private open(request: TvrRequest, page: string): void {
    this.stepper.set(Steps.RequestData, request);
    void this.router.navigate([page], { relativeTo: this.route });
  }
}
