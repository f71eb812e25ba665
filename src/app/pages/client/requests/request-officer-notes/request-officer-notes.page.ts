import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Lookups } from '@app/enum/lookups.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Lookup } from '@app/models/lookup.model';
import type { TicketOfficerNotes } from '@app/models/tvr-request.model';
import { ListPage } from '@app/pages/list-page';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { StepperService } from '@app/services/core/stepper.service';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { sameId } from '@app/utilities/replies';
import { OfficerNoteComponent } from '../officer-note/officer-note.component';

/** All that officers have noted about one request, latest first. */
@Component({
  selector: 'app-request-officer-notes',
  templateUrl: './request-officer-notes.page.html',
  imports: [OfficerNoteComponent, SharedModule],
})
export class RequestOfficerNotesPage extends ListPage<TicketOfficerNotes, object, TicketOfficerNotes[]> {
  private readonly cases = inject(CaseSubmissionService);
  private readonly lookups = inject(LookupService);
  private readonly ticketId = inject(ActivatedRoute).snapshot.paramMap.get('ticketId') ?? '';

  override readonly isWholeList = true;
  readonly ticketSubject = inject(StepperService).get<string>(Steps.TicketSubject);
  private ticketingStatus: Lookup[] = [];

  override ngOnInit(): void {
    this.load(
      'statuses',
      this.lookups.getAllByCode(Lookups.TicketingStatus),
      statuses => (this.ticketingStatus = statuses),
      // The notes have names of their own.
      { isFailureShown: () => true },
    );
    super.ngOnInit();
  }

  override getAll(): Reply<TicketOfficerNotes[]> {
    return this.cases.getOfficerNotes(this.ticketId);
  }

  statusName({ statusId }: TicketOfficerNotes): string | undefined {
    return this.ticketingStatus.find(({ externalId }) => sameId(externalId, statusId))?.name;
  }
}
