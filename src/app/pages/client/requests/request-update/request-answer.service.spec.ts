import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { lastValueFrom, NEVER, of, throwError } from 'rxjs';
import { RequestStatusTypes } from '@app/enum/request.enum';
import type { Attachment, RequestAttachment, TvrRequest } from '@app/models/tvr-request.model';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { AuthenticationService } from '@app/services/core/authentication.service';
import { MessagesService } from '@app/services/core/messages.service';
import { VehicleService } from '@app/services/vehicle.service';
import { succeeded } from '@app/utilities/replies';
import { RequestAnswerService } from './request-answer.service';

const { New, SentBackToCustomer } = RequestStatusTypes;
const whole: RequestAttachment = { id: 1, name: 'a.pdf', path: 'p/1', file: 'AAAA' };
const leftOut: RequestAttachment = { id: 2, name: 'b.png', path: 'p/2', file: null };
const added: Attachment = {
  name: '1.png',
  type: 'image',
  extension: 'png',
  file: 'data:image/png;base64,CCCC',
};
const request = { id: 9, vehicleId: 5, subServiceId: 12, attachments: [whole, leftOut] } as TvrRequest;
const external = {
  ...request,
  vehicleId: null,
  externalDetails: { trafficNumber: 'T1', utsVehicleChassisNumber: 'C2' },
};

describe('RequestAnswerService', () => {
  const updateRequest = vi.fn((_: TvrRequest) => of(succeeded(undefined)));
  const getFile = vi.fn();
  const showAlert = vi.fn();
  const searchVehicles = vi.fn();

  const answer = (record: TvrRequest, kept: RequestAttachment[], files: Attachment[] = []) =>
    lastValueFrom(
      TestBed.inject(RequestAnswerService).send(record, { description: ' ', kept, added: files }),
      { defaultValue: undefined },
    );

  beforeEach(() => {
    vi.clearAllMocks();
    getFile.mockReturnValue(of(succeeded({ name: 'b.png', file: 'BBBB' })));
    searchVehicles.mockReturnValue(
      of(
        succeeded({
          items: [
            { id: 21, trafficFileNumber: 'T1', chassisNumber: 'C1' },
            { id: 22, trafficFileNumber: 'T1', chassisNumber: 'C2' },
          ],
        }),
      ),
    );
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: CaseSubmissionService,
          useValue: {
            updateRequest,
            getTvrRequestAttachmentByPath: getFile,
            getTvrRequestDetails: () => of(succeeded({ lookupStatusCode: New, description: ' ' })),
          },
        },
        { provide: AuthenticationService, useValue: { signedOut: NEVER } },
        { provide: MessagesService, useValue: { showAlert } },
        { provide: VehicleService, useValue: { searchVehicles } },
      ],
    });
  });

  it.each([
    [
      'files that stay, with their contents',
      request,
      [whole, leftOut],
      [],
      { attachments: [whole, { ...leftOut, file: 'BBBB' }] },
    ],
    ['no file that was removed', request, [whole], [added], { attachments: [whole, added] }],
    ['nothing but new files', request, [], [added], { attachments: [added] }],
    ['the vehicle of that chassis', external, [], [], { vehicleId: 22, attachments: [] }],
  ])('sends %s', async (_, record, kept, files, sent) => {
    await answer(record, kept, files);
    expect(updateRequest.mock.lastCall?.[0]).toEqual({
      ...record,
      description: ' ',
      hasReason: false,
      ...sent,
    });
  });

  it.each([
    ['is refused', of({ isSuccess: false, data: undefined })],
    ['gets no answer', throwError(() => new Error())],
  ])('sends nothing when the read of a file that stays %s', async (_, reply) => {
    getFile.mockReturnValue(reply);
    await answer(request, [whole, leftOut]);
    expect(updateRequest).not.toHaveBeenCalled();
    expect(showAlert).toHaveBeenCalledOnce();
  });

  it.each([
    ['arrived, as it was sent back before', SentBackToCustomer, ' ', true],
    ['arrived, as its text is another one', New, 'before', true],
    ['unknown, as it looked the same before', New, ' ', false],
  ])('whose answer got lost is %s', async (_, lookupStatusCode, description, isFound) => {
    updateRequest.mockReturnValueOnce(throwError(() => new HttpErrorResponse({ status: 500 })));
    const sent = answer({ ...request, lookupStatusCode, description } as TvrRequest, []);
    expect(
      await sent.then(
        () => true,
        () => false,
      ),
    ).toBe(isFound);
  });

  it('sends nothing without the vehicle', async () => {
    const refusal = { isSuccess: false, errors: [{ message: 'Later' }] };
    searchVehicles.mockReturnValue(of(refusal));
    expect(await answer(external, [])).toMatchObject(refusal);
    expect(updateRequest).not.toHaveBeenCalled();
  });
});
