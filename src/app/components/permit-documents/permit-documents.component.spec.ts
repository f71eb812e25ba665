/*
 * Drives the component through a series of occasions with its template emptied, so only the class
 * is exercised. Picked files are kept by slot id, apart from the slots, and that is how they
 * outlast an occasion without any slots.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { PickedAttachment } from '@app/models/picked-file.model';
import { MessagesService } from '@app/services/core/messages.service';
import { PermitDocumentsComponent } from './permit-documents.component';

it('keeps the files of an occasion, sends those that it asks for, and says when one is missing', () => {
  const showAlert = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: MessagesService, useValue: { showAlert } }],
  }).overrideComponent(PermitDocumentsComponent, { set: { template: '', imports: [] } });
  const fixture = TestBed.createComponent(PermitDocumentsComponent);
  const documents = fixture.componentInstance;
  const file = 'data:application/pdf;base64,JVBERi0=';
  const pick = (type: string) => {
    const slot = documents.slots.find(each => each.type === type);
    documents.take(slot!, {
      name: '1767225600000.pdf',
      mimeType: 'application/pdf',
      file,
    } as PickedAttachment);
  };
  // Setting the input and detecting changes makes `ngOnChanges` rebuild the slots and put the kept
  // files back into them.
  const sent = (occasion?: PermitDocumentsComponent['occasion']) => {
    fixture.componentRef.setInput('occasion', occasion);
    fixture.detectChanges();
    return documents.filesToSend()?.map(({ comments }) => comments);
  };

  expect(sent('otherOwnersVehicle')).toBeUndefined();
  pick('OtherAttachments');
  // The required ProofOfKinship is still empty, so this second attempt raises the second alert.
  expect(documents.filesToSend()).toBeUndefined();
  expect(showAlert).toHaveBeenCalledTimes(2);
  pick('ProofOfKinship');
  expect(documents.filesToSend()?.[0]).toEqual({
    name: '1767225600000 - issueParkingPermit.proofOfKinshipAttachment.pdf',
    type: 'application',
    extension: 'pdf',
    file,
    comments: 'ProofOfKinship',
  });
  // With no slots nothing can be missing: the result is an empty list, not undefined, and no alert
  // follows.
  expect(sent()).toEqual([]);
  // The order is that of the slots, although OtherAttachments was picked first.
  expect(sent('operatorAsks')).toEqual(['ProofOfKinship', 'OtherAttachments']);
  expect(showAlert).toHaveBeenCalledTimes(2);
});
