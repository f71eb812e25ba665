import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { map, of, switchMap } from 'rxjs';
import { AttachmentSlotComponent } from '@app/components/attachment-slot/attachment-slot.component';
import type { Id } from '@app/models/id.model';
import type { TvrRequest } from '@app/models/tvr-request.model';
import { beforeSending, orFound } from '@app/services/calls/lost-answers';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OverlayService } from '@app/services/core/overlay.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { firstError } from '@app/utilities/replies';
import { LatestNoteComponent } from '../../officer-note/latest-note.component';
import { RequestFinesComponent } from '../../request-fines/request-fines.component';
import { RequestPart } from '../../request-part';
import { canBeAnswered, isClosed, isNew } from '../../request-status';
import { ReopenModalComponent } from '../reopen-modal/reopen-modal.component';

/** What is known of a request, and what the customer can do about it. */
@Component({
  selector: 'app-exemption-request-details',
  templateUrl: './exemption-request-details.component.html',
  styleUrl: './exemption-request-details.component.scss',
  imports: [AttachmentSlotComponent, LatestNoteComponent, RequestFinesComponent, SharedModule],
})
export class ExemptionRequestDetailsComponent extends RequestPart {
  private readonly messages = inject(MessagesService);
  private readonly authentication = inject(AuthenticationService);
  private readonly overlays = inject(OverlayService);
  private readonly navigation = inject(NavController);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  readonly canBeAnswered = canBeAnswered;
  isReopening = false;
  /** Kept until the request is open again. */
  private reopenReason = '';

  get canReopen(): boolean {
    return !!this.request?.canReOpen && isClosed(this.request);
  }

  get ownerName(): string | undefined {
    const owner = this.request?.owner;
    return nameByLanguage(this.currentLanguage, owner?.fullNameArabic, owner?.fullNameEnglish);
  }

  update(): void {
    void this.router.navigate(['request-update'], { relativeTo: this.route });
  }

  async presentAlertPrompt({ id }: TvrRequest): Promise<void> {
    const reason = await this.overlays.openModal<string>({
      component: ReopenModalComponent,
      componentProps: { reason: this.reopenReason },
      cssClass: 'my-popup',
      backdropDismiss: false,
      htmlAttributes: { 'aria-label': this.translateService.instant('requests.reopenRequest') },
    });
    if (reason) {
      this.reopenReason = reason;
      this.reopenRequest(id, reason);
    }
  }

  private reopenRequest(id: Id, reason: string): void {
    let isAsked = false;
    // The operator decides other ends by himself.
    const reopened = () =>
      this.cases.getTvrRequestDetails(id).pipe(map(({ data }) => (isNew(data) ? data : undefined)));
    const reopen = (): Reply<unknown> =>
      this.cases.getTvrRequestDetails(id).pipe(
        beforeSending(this.authentication.signedOut),
        switchMap(reply => {
          if (!reply.isSuccess) {
            return of(reply);
          }
          isAsked = true;
          const { workflowReferenceId: workFlowId } = reply.data;
          return this.cases
            .reopenRequest({ ...reply.data, workFlowId, reason })
            .pipe(orFound<unknown>(reopened));
        }),
      );
    this.send<unknown>('isReopening', reopen, {
      done: () => void this.messages.showSuccessToast(),
      steer: () => this.openRequests(),
      refused: reply => {
        void this.messages.showApiError(firstError(reply));
        if (isAsked) {
          this.whenShown(() => this.openRequests());
        }
      },
    });
  }

  private openRequests(): void {
    void this.navigation.navigateBack('/client/requests');
  }
}
