import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { RequestStatusTypes } from '@app/enum/request.enum';
import { Steps } from '@app/enum/steps.enum';
import type { RequestAttachment, TvrRequest } from '@app/models/tvr-request.model';
import { pageProviders } from '@app/pages/page-providers';
import { changed, shows } from '@app/services/calls/news';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { MessagesService } from '@app/services/core/messages.service';
import { StepperService } from '@app/services/core/stepper.service';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { succeeded } from '@app/utilities/replies';
import { RequestAnswerService } from '../request-answer.service';
import { ExemptionUpdateComponent } from './exemption-update.component';

it('keeps what the customer has done while the request is read anew', async () => {
  const file = (path: string): RequestAttachment => ({ name: `${path}.pdf`, path });
  let stored: Partial<TvrRequest> = {
    lookupStatusCode: RequestStatusTypes.SentBackToCustomer,
    description: 'As filed',
    attachments: [file('a'), file('b')],
  };
  TestBed.configureTestingModule({
    providers: [
      ...pageProviders(),
      { provide: SubmitRequestService, useValue: {} },
      { provide: RequestAnswerService, useValue: {} },
      { provide: MessagesService, useValue: { showConfirmAlert: async () => true } },
      {
        provide: CaseSubmissionService,
        useValue: { getTvrRequestDetails: () => shows(['requests'], of(succeeded({ ...stored }))) },
      },
    ],
  });
  TestBed.inject(StepperService).set(Steps.RequestData, { id: 1 });
  const form = TestBed.runInInjectionContext(() => new ExemptionUpdateComponent());
  form.ngOnInit();
  expect(form.description).toBe('As filed');

  stored = { ...stored, description: 'As amended elsewhere', attachments: [file('a'), file('b'), file('c')] };
  changed('requests');
  await vi.waitFor(() => expect(form.description).toBe('As amended elsewhere'));

  form.description = '';
  await form.handleDeleteLoadedAttachment(file('a'));
  stored = { ...stored, lookupStatusCode: RequestStatusTypes.Closed };
  changed('requests');
  await vi.waitFor(() => expect(form.isOpen).toBe(false));
  expect([form.description, form.attachments.map(({ path }) => path)]).toEqual(['', ['b', 'c']]);
});
