import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import type { Id } from '@app/models/id.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import type { Attachment, RequestAttachment, TvrRequest } from '@app/models/tvr-request.model';
import { beforeSending, orFound } from '@app/services/calls/lost-answers';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { succeeded } from '@app/utilities/replies';
import { isSentBack } from '../request-status';

export interface RequestAnswer {
  description: string;
  /** Files of the request that stay with it. */
  kept: RequestAttachment[];
  added: Attachment[];
}

/** Sends a request back to the operator, with everything that belongs to it. */
@Injectable({ providedIn: 'root' })
export class RequestAnswerService {
  private readonly cases = inject(CaseSubmissionService);
  private readonly vehicles = inject(VehicleService);
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly translate = inject(TranslateService);

  /** Ends without a reply when a file that shall stay can't be read: left out, it would be deleted. */
  send(request: TvrRequest, { description, kept, added }: RequestAnswer): Reply<unknown> {
    const { signedOut } = this.authentication;
    return this.vehicleIdOf(request).pipe(
      beforeSending(signedOut),
      switchMap(reply =>
        reply.isSuccess
          ? this.withContents(request, kept).pipe(
              beforeSending(signedOut),
              switchMap(files =>
                this.cases
                  .updateRequest({
                    ...request,
                    description,
                    subServiceId: subServiceIdOf(request),
                    vehicleId: reply.data,
                    attachments: [...files, ...added],
                    hasReason: !!request.reason,
                  })
                  .pipe(orFound<unknown>(() => this.answered(request, description))),
              ),
            )
          : of(reply),
      ),
    );
  }

  /** The request as it stands now, if it holds this answer. One that looks as before proves nothing. */
  private answered(before: TvrRequest, description: string): Observable<TvrRequest | undefined> {
    const shows = isSentBack(before) || before.description !== description;
    return shows
      ? this.cases
          .getTvrRequestDetails(before.id)
          .pipe(map(({ data }) => (!isSentBack(data) && data.description === description ? data : undefined)))
      : of(undefined);
  }

  /** A record without its vehicle's id tells the traffic file and the chassis instead. */
  private vehicleIdOf({ vehicleId, externalDetails }: TvrRequest): Reply<Id | null | undefined> {
    if (vehicleId || !externalDetails) {
      return of(succeeded(vehicleId));
    }
    const { trafficNumber, utsVehicleChassisNumber } = externalDetails;
    return this.vehicles.searchVehicles(SearchCriteria.all()).pipe(
      map(reply => ({
        ...reply,
        data: reply.data?.items.find(
          ({ trafficFileNumber, chassisNumber }) =>
            trafficFileNumber === trafficNumber && chassisNumber === utsVehicleChassisNumber,
        )?.id,
      })),
    );
  }

  private withContents(request: TvrRequest, files: RequestAttachment[]): Observable<RequestAttachment[]> {
    return files.length ? forkJoin(files.map(file => this.withContent(request, file))) : of([]);
  }

  private withContent({ id }: TvrRequest, attachment: RequestAttachment): Observable<RequestAttachment> {
    const { file, name, path = '' } = attachment;
    if (file) {
      return of(attachment);
    }
    return this.cases.getTvrRequestAttachmentByPath(id, path).pipe(
      map(reply => (reply.isSuccess ? reply.data?.file : undefined)),
      catchError(() => of(undefined)),
      switchMap(content => {
        if (content) {
          return of({ ...attachment, file: content });
        }
        void this.messages.showAlert(undefined, this.translate.instant('requests.fileNotRead', { name }));
        return EMPTY;
      }),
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
