import { inject, Injectable } from '@angular/core';
import { Constants } from '@app/constants';
import type { PickedAttachment } from '@app/models/picked-file.model';
import type { Attachment, AttachmentType } from '@app/models/tvr-request.model';
import type { ListState } from '@app/services/calls/outcome';
import { fileToSend } from '@app/utilities/attachment';
import { MessagesService } from './core/messages.service';

/** The files of one form, which provides it: `app-request-attachments` shows them. */
@Injectable()
export class SubmitRequestService {
  private readonly messages = inject(MessagesService);

  /** The documents that the back end asks for, each with its file. */
  attachmentTypes: AttachmentType[] = [];
  /** How far the read of `attachmentTypes` is; "none" for a form that asks for no particular documents. */
  state: ListState = 'none';
  extraAttachments: PickedAttachment[] = [];

  get isAllowedToAddExtraAttachment(): boolean {
    return this.attachmentTypes.length + this.extraAttachments.length < Constants.numberOfAllowedAttachments;
  }

  get isRequiredOneMissing(): boolean {
    return this.attachmentTypes.some(({ isRequired, attachment }) => isRequired && !attachment);
  }

  /** As they were picked: those that were asked for, then the others. */
  get picked(): PickedAttachment[] {
    return [...this.attachmentTypes.flatMap(({ attachment }) => attachment ?? []), ...this.extraAttachments];
  }

  /** The same, as an exemption or grievance carries them. */
  get attachments(): Attachment[] {
    return [
      ...this.attachmentTypes.flatMap(({ id, attachment }) =>
        attachment ? { ...fileToSend(attachment), attachmentSetupId: id } : [],
      ),
      ...this.extraAttachments.map(attachment => fileToSend(attachment)),
    ];
  }

  /** Required ones come first. */
  askFor(types: AttachmentType[]): void {
    this.attachmentTypes = [
      ...types.filter(({ isRequired }) => isRequired),
      ...types.filter(({ isRequired }) => !isRequired),
    ];
  }

  /** For another kind of request, before its own types are read. */
  forgetTypes(): void {
    this.attachmentTypes = [];
    this.state = 'none';
  }

  /** Without a type it is an extra file. */
  add(picked: PickedAttachment, type?: AttachmentType): void {
    if (type) {
      type.attachment = picked;
    } else {
      this.extraAttachments.push(picked);
    }
  }

  async remove(attachment?: PickedAttachment): Promise<void> {
    if (await this.messages.showConfirmAlert(undefined, 'submitRequest.deleteAttachmentMsg')) {
      this.attachmentTypes
        .filter(type => type.attachment === attachment)
        .forEach(type => (type.attachment = undefined));
      this.extraAttachments = this.extraAttachments.filter(extra => extra !== attachment);
    }
  }

  removeAll(): void {
    this.attachmentTypes.forEach(type => (type.attachment = undefined));
    this.extraAttachments = [];
  }
}
