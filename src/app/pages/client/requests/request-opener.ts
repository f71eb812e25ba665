import { ElementRef, inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { RequestStatusTypes } from '@app/enum/request.enum';
import { Steps } from '@app/enum/steps.enum';
import type { Id } from '@app/models/id.model';
import type { TvrRequest } from '@app/models/tvr-request.model';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { BackEndCalls } from '@app/utilities/back-end-calls';

export type RequestPage = 'request-details' | 'request-update';

const decided: string[] = [RequestStatusTypes.Approved, RequestStatusTypes.Rejected];

/** Opens what belongs to a request, below the page of the component that provides it. */
@Injectable()
export class RequestOpener {
  private readonly cases = inject(CaseSubmissionService);
  private readonly stepper = inject(StepperService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly calls = new BackEndCalls(this);
  isOpening = false;

  /** `request` is the record that is on screen; the page gets a fresh one. */
  open(request: TvrRequest, page: RequestPage, containerIds: string[]): void {
    const isUpdate = page === 'request-update';
    this.calls.send('isOpening', () => this.read(request, isUpdate, containerIds), {
      // Whoever has left meanwhile doesn't want it any more.
      done: record => {
        if (!this.host.closest('.ion-page-hidden')) {
          this.stepper.set(isUpdate ? Steps.UpdateRequestData : Steps.RequestData, record);
          this.goTo(page);
        }
      },
    });
  }

  openNotes({ id, serviceName, subServiceName }: TvrRequest): void {
    this.stepper.set(Steps.TicketSubject, `${serviceName} - ${subServiceName}`);
    this.goTo('request-officer-notes', id);
  }

  private goTo(...path: Id[]): void {
    void this.router.navigate(path, { relativeTo: this.route });
  }

  private read(request: TvrRequest, withFiles: boolean, containerIds: string[]): Reply<TvrRequest> {
    return this.cases.getTvrRequestDetails(request.id, withFiles, containerIds).pipe(
      switchMap(reply => {
        if (!reply.isSuccess || !reply.data) {
          return of({ ...reply, isSuccess: false });
        }
        return this.reasonFor(request, containerIds).pipe(
          map(reason => ({
            ...reply,
            data: {
              ...reply.data,
              subServiceId: subServiceIdOf(reply.data),
              plateKind: request.plateKind ?? reply.data.plateKind,
              plateSourceName: request.plateSourceName ?? reply.data.plateSourceName,
              hasReason: reason !== undefined,
              reason,
            },
          })),
        );
      }),
    );
  }

  /** A request opens without its reason rather than not at all. */
  private reasonFor(
    { id, lookupStatusCode }: TvrRequest,
    containerIds: string[],
  ): Observable<string | undefined> {
    if (!decided.includes(lookupStatusCode)) {
      return of(undefined);
    }
    return this.cases.getStatusReason(id, lookupStatusCode, containerIds).pipe(
      map(({ isSuccess, data }) => (isSuccess ? data : undefined)),
      catchError(() => of(undefined)),
    );
  }
}

/** By its code, then by its name. */
function subServiceIdOf(request: TvrRequest): Id | undefined {
  const all = [...(request.subServices ?? []), ...(request.service?.lookupSubItems ?? [])];
  const found =
    all.find(({ code }) => code === request.lookupSubServiceCode) ??
    all.find(({ name }) => name === request.subServiceName);
  return found?.id ?? request.subServiceId;
}
