import { Directive, inject } from '@angular/core';
import { map, of, switchMap } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import type { RequestAttachment, RequestFile, TvrRequest } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { lookFor } from '@app/services/calls/lost-answers';
import { changed } from '@app/services/calls/news';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import type { Reply } from '@app/services/service-base';
import { isDecided, statusClass } from './request-status';

const longestReasonMs = 5000;

/** The content of a page about one request. What the list knows of it shows until the whole record is there. */
@Directive()
export abstract class RequestPart extends BaseComponent {
  protected readonly cases = inject(CaseSubmissionService);

  readonly statusClass = statusClass;
  request = this.needs<TvrRequest>(Steps.RequestData, 'client/requests');
  isWhole = false;
  state: ListState = 'none';

  override ngOnInit(): void {
    const { request } = this;
    if (request) {
      this.load(
        'request',
        () => {
          this.state = 'loading';
          return this.read(request);
        },
        record => {
          if (record.lookupStatusCode !== this.request?.lookupStatusCode) {
            // The operator has been at work: the page below and the notes are outdated, too.
            changed('requests');
          }
          this.request = record;
          this.isWhole = true;
        },
        { isFailureShown: () => !this.isWhole, ended: how => (this.state = stateAfter(how)) },
      );
    }
    super.ngOnInit();
  }

  readonly readFile = ({ path = '' }: Partial<RequestAttachment>): Reply<RequestFile> =>
    this.cases.getTvrRequestAttachmentByPath(this.request?.id ?? '', path);

  /** A decided request shows without its reason rather than not at all. */
  private read({ id, plateKind, plateSourceName }: TvrRequest): Reply<TvrRequest> {
    return this.cases.getTvrRequestDetails(id).pipe(
      switchMap(reply => {
        const { isSuccess, data } = reply;
        const reason = lookFor(
          () => this.cases.getStatusReason(id, data.lookupStatusCode).pipe(map(answer => answer.data)),
          longestReasonMs,
        );
        return (isSuccess && isDecided(data) ? reason : of(undefined)).pipe(
          map(text => ({
            ...reply,
            data: {
              ...data,
              // The list alone may tell them.
              plateKind: data?.plateKind ?? plateKind,
              plateSourceName: data?.plateSourceName ?? plateSourceName,
              reason: text,
            },
          })),
        );
      }),
    );
  }
}
