import { Component, inject, Input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map, of, switchMap } from 'rxjs';
import { FileViewer } from '@app/device/file-viewer';
import { Steps } from '@app/enum/steps.enum';
import type { Change } from '@app/models/change.model';
import type { RequestAttachment, TvrRequest } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OnceService } from '@app/services/core/once.service';
import { OverlayService } from '@app/services/core/overlay.service';
import { StepperService } from '@app/services/core/stepper.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { nameByLanguage } from '@app/utilities/name-by-language';
import { firstError } from '@app/utilities/replies';
import { LatestNoteComponent } from '../../officer-note/latest-note.component';
import { RequestFinesComponent } from '../../request-fines/request-fines.component';
import { RequestOpener } from '../../request-opener';
import { isClosed, isNew, isSentBack, statusClass } from '../../request-status';
import { ReopenModalComponent } from '../reopen-modal/reopen-modal.component';

const spinnerIds = ['request-details-id'];

/** What is known of a request, and what the customer can do about it. */
@Component({
  selector: 'app-exemption-request-details',
  templateUrl: './exemption-request-details.component.html',
  styleUrl: './exemption-request-details.component.scss',
  imports: [LatestNoteComponent, RequestFinesComponent, SharedModule],
  providers: [RequestOpener],
})
export class ExemptionRequestDetailsComponent extends BaseComponent {
  private readonly cases = inject(CaseSubmissionService);
  private readonly viewer = inject(FileViewer);
  private readonly messages = inject(MessagesService);
  private readonly once = inject(OnceService);
  private readonly overlays = inject(OverlayService);
  private readonly stepper = inject(StepperService);
  private readonly navigation = inject(NavController);
  readonly opener = inject(RequestOpener);

  @Input({ required: true }) entity!: TvrRequest;
  readonly statusClass = statusClass;
  isOpeningFile = false;
  isReopening = false;
  /** Kept until the request is open again. */
  private reopenReason = '';

  /** The flag is told by the list alone; the whole record may lack it. */
  get canUpdate(): boolean {
    return !!this.entity.isUpdateAllowed || isSentBack(this.entity);
  }

  get canReopen(): boolean {
    return isClosed(this.entity) && !!this.entity.canReOpen;
  }

  get ownerName(): string | undefined {
    const { owner } = this.entity;
    return nameByLanguage(this.currentLanguage, owner?.fullNameArabic, owner?.fullNameEnglish);
  }

  update(): void {
    this.opener.open(this.entity, 'request-update', spinnerIds);
  }

  showFile({ path = '' }: RequestAttachment): void {
    this.send(
      'isOpeningFile',
      () => this.cases.getTvrRequestAttachmentByPath(this.entity.id, path, spinnerIds),
      {
        // Whoever has left meanwhile doesn't want it any more.
        done: ({ name, file }) => this.whenShown(() => void this.viewer.view(name, file)),
      },
    );
  }

  async presentAlertPrompt(): Promise<void> {
    const reason = await this.overlays.openModal<string>({
      component: ReopenModalComponent,
      componentProps: { reason: this.reopenReason },
      cssClass: 'my-popup',
      backdropDismiss: false,
      htmlAttributes: { 'aria-label': this.translateService.instant('requests.reopenRequest') },
    });
    if (reason) {
      this.reopenReason = reason;
      this.reopenRequest(reason);
    }
  }

  private reopenRequest(reason: string): void {
    const { id } = this.entity;
    let isAsked = false;
    const read = (): Reply<TvrRequest> => this.cases.getTvrRequestDetails(id, false, spinnerIds);
    const change: Change<unknown> = {
      things: [`reopening of request ${id}`],
      choice: reason,
      isRequest: true,
      // The operator decides other ends by himself.
      find: () => read().pipe(map(({ data }) => (isNew(data) ? data : undefined))),
    };
    const reopen = (): Reply<unknown> =>
      read().pipe(
        switchMap(reply => {
          if (!reply.isSuccess || !reply.data) {
            return of({ ...reply, isSuccess: false });
          }
          isAsked = true;
          const { workflowReferenceId: workFlowId } = reply.data;
          return this.cases.reopenRequest({ ...reply.data, workFlowId, reason }, spinnerIds);
        }),
      );
    this.send<unknown>('isReopening', this.once.make(change, reopen), {
      done: () => {
        void this.messages.showSuccessToast();
        this.stepper.set(Steps.RequestData);
        this.stepper.set(Steps.UpdateRequestData);
      },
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
