import { Component, inject, Input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Steps } from '@app/enum/steps.enum';
import type { TicketOfficerNotes, TvrRequest } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { StepperService } from '@app/services/core/stepper.service';
import { SharedModule } from '@app/shared.module';
import { OfficerNoteComponent } from './officer-note.component';

/** What the officer said last about a request, with the way to all notes. */
@Component({
  selector: 'app-latest-note',
  templateUrl: './latest-note.component.html',
  styles: `
    ion-button {
      margin-block: -8px;
      margin-inline-end: -12px;
    }
    // As high as a note of one line.
    .skeleton + .skeleton {
      margin-block-start: 22px;
    }
  `,
  imports: [OfficerNoteComponent, SharedModule],
})
export class LatestNoteComponent extends BaseComponent {
  private readonly cases = inject(CaseSubmissionService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  @Input({ required: true }) request!: TvrRequest;
  latestOfficerNote?: TicketOfficerNotes;
  state: ListState = 'none';

  override ngOnInit(): void {
    this.load(
      'notes',
      () => {
        this.state = 'loading';
        return this.cases.getOfficerNotes(this.request.id);
      },
      notes => (this.latestOfficerNote = notes?.[0]),
      { isFailureShown: () => true, ended: how => (this.state = stateAfter(how)) },
    );
    super.ngOnInit();
  }

  showAll(): void {
    const { id, serviceName, subServiceName } = this.request;
    this.stepper.set(Steps.TicketSubject, `${serviceName} - ${subServiceName}`);
    void this.router.navigate(['request-officer-notes', id], { relativeTo: this.route });
  }
}
