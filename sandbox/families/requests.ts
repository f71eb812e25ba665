/*
 * Carries a customer's exemptions and grievances from submission through search, details and
 * attachments to the customer's answer or reopening. Requests are kept on the account and looked
 * up there by id, so a handler works within the caller's own requests. A request stores just its
 * sub-service code, from which subServiceOf derives the service for checks and filters. Its notes
 * form the history: submission writes the first, and later steps add theirs through addNote after
 * checking that the request is in a state that allows it.
 */
import { RequestStatusTypes, RequestSubServiceType } from '@app/enum/request.enum';
import type { AttachmentType, RequestFile, TicketOfficerNotes } from '@app/models/tvr-request.model';
import { z } from 'zod';
import type { Family } from '../api';
import { complaintFiles } from '../complaints';
import { needed } from '../filters';
import { allById, byId, id } from '../find';
import { criteria, equals, inOrder, paged, within } from '../paging';
import { Refusal } from '../refusal';
import {
  addNote,
  noteRecord,
  requestRecord,
  requestSummary,
  serviceRecord,
  services,
  statusOf,
  subServiceOf,
  type SubService,
} from '../requests';
import type { StoredFile } from '../state';
import { text } from '../texts';
import type { World } from '../world';

/**
 * The description is trimmed before its length is measured, so blanks alone are refused. A list of
 * fines may be left out but not sent empty. File names must be digits and one of the four
 * extensions, such as 1.pdf.
 */
const submission = z.object({
  lookupServiceCode: z.string(),
  lookupSubServiceCode: z.string(),
  description: z.string().trim().min(1).max(500),
  vehicleId: id.optional(),
  finesIds: z.array(id).min(1).optional(),
  peopleOfDeterminationIdentityNumber: z
    .string()
    .regex(/^\d{15}$/)
    .optional(),
  attachments: z.array(
    z.object({
      name: z.string().regex(/^\d+\.(jpg|jpeg|png|pdf)$/),
      type: z.enum(['image', 'application']),
      extension: z.enum(['jpg', 'jpeg', 'png', 'pdf']),
      file: z.string().startsWith('data:'),
      attachmentSetupId: id.optional(),
    }),
  ),
});

/** Exemptions and grievances. */
export const requests: Family = api => {
  api.get('tvrRequest/get-services', ({ language }) =>
    services.map(service => serviceRecord(service, language)),
  );

  api.get('cases-attachment-types', ({ query }) => {
    // The sub-type is required even for complaints, whose file list does not depend on it. For
    // other types the sub-service must belong to the service named, or the answer is an empty
    // list.
    const code = needed(query, 'subType');
    if (needed(query, 'type') === 'Complaint') return complaintFiles;
    const { service, subService } = subServiceOf(code);
    return service?.code === query('type') && subService ? slotsOf(subService) : [];
  });

  api.post('request/submit', submission, ({ world, account, body }) => {
    const { service, subService } = subServiceOf(body.lookupSubServiceCode);
    // Both codes are sent, and they must belong together: a known sub-service under another
    // service is refused as well.
    if (!subService || service?.code !== body.lookupServiceCode) {
      throw new Refusal(text('Please choose the service again.', 'يرجى اختيار الخدمة مجدداً.'), 'NO_SERVICE');
    }
    // Completeness and the lookups of vehicle and fines come before the first change, so a request
    // refused there takes no id and leaves no entry.
    refuseIncomplete(subService, body);
    const vehicle = body.vehicleId === undefined ? undefined : byId(account.vehicles, body.vehicleId);
    const fines = allById(account.fines, body.finesIds ?? []);
    const requestId = world.nextId();
    const now = new Date().toISOString();
    // New requests go to the front of the list. The id also forms the reference, so id 812 gives
    // REQ-812, and the first note carries the same moment as the request. Without fines the field
    // stays undefined instead of holding an empty list.
    account.requests.unshift({
      id: requestId,
      referenceNumber: `REQ-${requestId}`,
      creationDate: now,
      subServiceCode: subService.code,
      description: body.description,
      vehicleId: vehicle?.id,
      finesIds: fines.length ? fines.map(fine => fine.id) : undefined,
      identityNumber: body.peopleOfDeterminationIdentityNumber,
      files: body.attachments.map(({ name, file }) => newFile(world, name, file)),
      notes: [{ statusId: 1, creationDate: now, notes: received }],
    });
  });

  api.post('request/search', criteria, ({ account, body, language }) => {
    // A sub-service without its service switches isForList off; with both codes, or with neither,
    // it is on.
    const { lookupSubServiceCode, lookupServiceCode } = body.searchFilters;
    // Its page offers the kinds of a service once that is chosen.
    const isForList = !lookupSubServiceCode || Boolean(lookupServiceCode);
    const found = paged(body, inOrder(account.requests, isForList), (request, filter) => {
      const { service, subService } = subServiceOf(request.subServiceCode);
      return (
        equals(filter('serviceId'), service?.id) &&
        equals(filter('lookupServiceCode'), service?.code) &&
        equals(filter('subServiceId'), subService?.id) &&
        equals(filter('lookupSubServiceCode'), subService?.code) &&
        equals(filter('vehicleId'), request.vehicleId) &&
        within(request.creationDate, filter('dateFrom'), filter('dateTo'))
      );
    });
    // Summaries are built after paging, so only for the requests on the page asked for.
    return { ...found, items: found.items.map(request => requestSummary(account, request, language)) };
  });

  // The flag is a piece of the path and so a text: exactly true includes the files, anything else
  // leaves them out.
  api.get('tvrRequest/get-tvrRequest/:id/:withFiles', ({ account, params, language }) =>
    requestRecord(account, byId(account.requests, params['id']), params['withFiles'] === 'true', language),
  );

  api.get('request/get-status-reason/:id/:status', ({ account, params, say }) => {
    const request = byId(account.requests, params['id']);
    // Only an approved or rejected request has a reason, and the status in the path must also be
    // its present one, so a page showing an outdated status is refused. The reason is the text of
    // the first note.
    const hasReason = [RequestStatusTypes.Approved, RequestStatusTypes.Rejected].includes(statusOf(request));
    if (!hasReason || statusOf(request) !== params['status']) {
      throw new Refusal(text('There is no reason yet.', 'لا يوجد سبب بعد.'), 'NO_REASON');
    }
    return say(request.notes[0].notes);
  });

  api.get('request/get-tvrRequest-history/:id', ({ account, params, language }): TicketOfficerNotes[] =>
    byId(account.requests, params['id']).notes.map(note => noteRecord(note, language)),
  );

  api.post(
    'tvrRequest/get-attachment',
    z.object({ path: z.string(), tVRRequestId: id }),
    ({ account, body }): RequestFile => {
      const { files } = byId(account.requests, body.tVRRequestId);
      // The file's id is the last part of the path: files/77 gives 77. It is looked up among this
      // request's files only.
      const { name, content } = byId(files, body.path.split('/').pop());
      if (content === null) {
        throw new Refusal(text('The file was not found.', 'لم يتم العثور على الملف.'), 'NO_FILE');
      }
      return { name, file: content };
    },
  );

  api.post(
    'request/update',
    z.object({
      id,
      description: z.string().min(1).max(500),
      subServiceId: id,
      vehicleId: id.nullish(),
      attachments: z
        .array(z.object({ id: id.optional(), name: z.string().min(1), file: z.string().min(1) }))
        .max(6),
    }),
    ({ world, account, body }) => {
      const request = byId(account.requests, body.id);
      if (statusOf(request) !== RequestStatusTypes.SentBackToCustomer) throw wrongMoment();
      // A missing vehicle is reported as a problem, but the update goes on. The loose comparison
      // covers both null and undefined.
      if (request.isVehicleExternal && body.vehicleId == null) {
        world.problem('request/update', 'The vehicle is missing', account);
      }
      // Description and files are both replaced. A kept file is taken from the old list by its id,
      // so its stored content stays and whatever was sent with it is ignored; a file whose id does
      // not come back is dropped.
      request.description = body.description;
      // The new full set: files that are kept come back with their ids.
      request.files = body.attachments.map(({ id: kept, name, file }) =>
        kept === undefined ? newFile(world, name, file) : byId(request.files, kept),
      );
      addNote(request, 1, text('Answered by the customer.', 'تم الرد من قبل المتعامل.'));
    },
  );

  // The whole record comes back, with two fields more.
  api.post(
    'tvrRequest/re-open',
    z.object({ id, workFlowId: z.string(), reason: z.string().min(1).max(500) }),
    ({ account, body }) => {
      const request = byId(account.requests, body.id);
      // The record is built just to read these two fields, so the files are left out and the
      // language does not matter.
      const { canReOpen, workflowReferenceId } = requestRecord(account, request, false, 'en');
      if (!canReOpen || workflowReferenceId !== body.workFlowId) throw wrongMoment();
      // The flag is cleared on the stored request, since the record above served only for the
      // check.
      request.canReOpen = false;
      addNote(
        request,
        1,
        text(`Opened again by the customer: ${body.reason}`, `أعاد المتعامل فتح الطلب: ${body.reason}`),
      );
    },
  );
};

const received = text('The request was received.', 'تم استلام الطلب.');

const wrongMoment = () =>
  new Refusal(text('This is not possible at present.', 'هذا الإجراء غير متاح حالياً.'), 'WRONG_STATUS');

/** Files arrive as data URLs and leave as bare base64. */
const newFile = (world: World, name: string, file: string): StoredFile => ({
  id: world.nextId(),
  name,
  content: file.slice(file.indexOf('base64,') + 'base64,'.length),
});

/**
 * Slot ids are computed, not stored: sub-service 7 with three files gets 70, 71 and 72. The first
 * half, rounded up, is required, here 70 and 71 as 0 and 1 are below 1.5. Ids stay distinct
 * between sub-services only up to ten files each. The form and the completeness check both rely on
 * this function, so they agree on the ids.
 */
const slotsOf = ({ id, code, files }: SubService): AttachmentType[] =>
  files.map((file, index) => ({
    id: id * 10 + index,
    attachmentNameArabic: file.ar,
    attachmentNameEnglish: file.en,
    isRequired: index < files.length / 2,
    allowedTypes: 'jpg,jpeg,png,pdf',
    qirvanoCode: code,
  }));

function refuseIncomplete(subService: SubService, body: z.output<typeof submission>): void {
  // A fine grievance that lists its fines needs no vehicle; one without fines does. The technical
  // inquiry is exempt too and is recognised by its English name, while the other kinds are told
  // apart by code.
  const isAboutFines = subService.code === RequestSubServiceType.Fine_Grievance_Code && body.finesIds;
  const needsVehicle = !isAboutFines && subService.en !== RequestSubServiceType.Technical_Problem_Inquiry;
  const needsIdentity = subService.code === RequestSubServiceType.PeopleOfDetermination;
  // Ids are compared as text, since they may arrive as numbers or texts. An attachment without a
  // slot id fills no required slot.
  const isFileMissing = slotsOf(subService).some(
    slot =>
      slot.isRequired &&
      !body.attachments.some(({ attachmentSetupId }) => String(attachmentSetupId) === String(slot.id)),
  );
  if (
    (needsVehicle && body.vehicleId === undefined) ||
    (needsIdentity && !body.peopleOfDeterminationIdentityNumber) ||
    isFileMissing
  ) {
    throw new Refusal(text('The request is not complete.', 'الطلب غير مكتمل.'), 'INCOMPLETE');
  }
}
