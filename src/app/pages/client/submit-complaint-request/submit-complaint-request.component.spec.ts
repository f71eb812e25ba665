/*
 * Drives the complaint form without its template. Reads of value lists return subjects that a test
 * answers when it chooses, so a reply can come late or not at all, while the other fakes answer at
 * once. The tests follow what a changed choice does to the lists below it and what is sent for the
 * sector.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { of, Subject } from 'rxjs';
import type { ListOfValuesItem, ListOfValuesRequest } from '@app/models/complaint.model';
import type { ReplyEnvelope } from '@app/models/reply-envelope.model';
import { pageProviders } from '@app/pages/page-providers';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { MessagesService } from '@app/services/core/messages.service';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { succeeded } from '@app/utilities/replies';
import { SubmitComplaintRequestComponent } from './submit-complaint-request.component';

describe('SubmitComplaintRequestComponent', () => {
  // The reads of value lists in the order they were made, each with its body and a reply still
  // open. The array is shared by the tests, so open empties it.
  const reads: { body: ListOfValuesRequest; reply: Subject<ReplyEnvelope<ListOfValuesItem[]>> }[] = [];
  const createCase = vi.fn(() => of(succeeded(undefined)));
  const cases = {
    getListOfValues: (body: ListOfValuesRequest) => {
      const reply = new Subject<ReplyEnvelope<ListOfValuesItem[]>>();
      reads.push({ body, reply });
      return reply;
    },
    // An empty list doesn't hinder the tests, because choose takes a value without looking it up
    // among the items.
    getComplaintCategories: () => of(succeeded([])),
    getComplaintAttachments: () => of(succeeded([])),
    getSectors: () => of(succeeded([{ id: 1, sectorCode: 'E14' }])),
    getAllComplaints: () => of(succeeded([])),
    createCase,
  };

  const open = () => {
    reads.length = 0;
    TestBed.configureTestingModule({
      providers: [
        ...pageProviders(),
        SubmitRequestService,
        { provide: CaseSubmissionService, useValue: cases },
        { provide: MessagesService, useValue: { showErrorToast: vi.fn(), showSuccessToast: vi.fn() } },
        { provide: NavController, useValue: { navigateBack: vi.fn() } },
      ],
    });
    const page = TestBed.runInInjectionContext(() => new SubmitComplaintRequestComponent());
    page.ngOnInit();
    // Relies on the order of levels in the component. They share one type, so the compiler
    // wouldn't notice a changed order.
    const [city, category, classification, type, subType, sector] = page.levels;
    return { page, city, category, classification, type, subType, sector };
  };
  // Answers the latest read alone, so a test must call it before another choice starts a new one.
  const answer = (code: string) => reads.at(-1)?.reply.next(succeeded([{ code, name: code }]));

  it('offers nothing that belongs to an earlier choice, however late it arrives', () => {
    const { page, city, category, classification, type } = open();
    page.choose(city, 'AUH');
    page.choose(category, 'Parking');
    answer('Parking-Payment');
    page.choose(classification, 'Parking-Payment');
    // The third read: cities came first, then classifications, now types.
    const late = reads.at(-1);
    expect(late?.body).toMatchObject({
      type: 'Type',
      identifier: 'Parking-Payment',
      Category: 'Parking',
      Classification: 'Parking-Payment',
    });

    // Empties classification and type and reads the classifications again. That new read is now
    // the latest, so the old one for types can be answered ahead of it.
    page.choose(category, 'Tolling');
    late?.reply.next(succeeded([{ code: 'Parking-Machine', name: 'Parking machine' }]));
    answer('Tolling-Gates');
    expect(type.items).toBeUndefined();
    expect(classification.value).toBeUndefined();
    expect(classification.items?.map(({ code }) => code)).toEqual(['Tolling-Gates']);
  });

  it('names a sector in the category of parking alone, and reads nothing for the emptied form', () => {
    const { page, ...levels } = open();
    page.choose(levels.city, 'AUH');
    page.choose(levels.category, 'Parking');
    page.choose(levels.sector, 'E14');
    // Leaving parking empties the sector 'E14', which is why null is expected in the submitted
    // case.
    page.choose(levels.category, 'Tolling');
    page.choose(levels.classification, 'C');
    page.choose(levels.type, 'T');
    page.description = 'Twice';
    expect(page.isComplete).toBe(false);
    page.choose(levels.subType, 'S');

    // Submitting empties city and category, so no lower level has its needs met and the number of
    // reads must stay the same.
    const asked = reads.length;
    page.submit();
    expect(createCase).toHaveBeenCalledWith(
      expect.objectContaining({ category: 'Tolling', subType: 'S', sector: null }),
    );
    expect([reads.length, page.isComplete, page.description]).toEqual([asked, false, '']);
  });

  it('leaves the sector out when nobody could choose one', () => {
    const { page, city, category, classification, type, subType, sector } = open();
    page.choose(city, 'AUH');
    // Replaced before the category is chosen, since that choice triggers the read. The refused
    // reply leaves the level 'failed', which turns the sector from null into undefined.
    sector.read = () => of({ isSuccess: false, data: [] });
    page.choose(category, 'Parking');
    // From the top down, because choosing an upper level empties those beneath it.
    [classification, type, subType].forEach(level => page.choose(level, 'C'));
    page.description = 'Twice';
    page.submit();
    expect(createCase).toHaveBeenLastCalledWith(expect.objectContaining({ sector: undefined }));
  });
});
