/*
 * Narrows a complaint down through dependent lists: city and category lead to the classification,
 * that to the type, and that to the subtype, while the parking category also offers a sector.
 * Every choice goes through choose, which empties whatever rested on the old one and reads the
 * lists whose needs are now met. submit files the choices with the description and the picked
 * files, guarded against filing twice, and then clears the form through choose as well.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { RequestAttachmentsComponent } from '@app/components/request-attachments/request-attachments.component';
import { TextAreaComponent } from '@app/components/text-area/text-area.component';
import { ZelqCRMListOfValuesType as LevelName } from '@app/enum/zelq-crm-list-of-values-type.enum';
import type { Change } from '@app/models/change.model';
import type { ComplaintAttachmentType, ListOfValuesItem } from '@app/models/complaint.model';
import type { AttachmentType } from '@app/models/tvr-request.model';
import { BaseComponent } from '@app/pages/base.component';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { CaseSubmissionService } from '@app/services/case-submission.service';
import { MessagesService } from '@app/services/core/messages.service';
import { OnceService } from '@app/services/core/once.service';
import type { Reply } from '@app/services/service-base';
import { SubmitRequestService } from '@app/services/submit-request.service';
import { SharedModule } from '@app/shared.module';

/**
 * One list in the chain, with its fixed description and its changing items, state and value. The
 * name is also the key under which its load is started and dropped.
 */
interface Level {
  name: LevelName;
  label: string;
  failure: string;
  /** The levels without whose choice there is no list; a change of one of them empties this one. */
  needs: LevelName[];
  /**
   * Looks up the choices at the moment of the call, so the upper values must be set before.
   */
  read(): Reply<ListOfValuesItem[]>;
  items?: ListOfValuesItem[];
  state: ListState;
  value?: string;
}

const parking = 'Parking';

/** Files a complaint, narrowed down from list to list. */
@Component({
  selector: 'app-submit-complaint-request',
  templateUrl: './submit-complaint-request.component.html',
  imports: [RequestAttachmentsComponent, SharedModule, TextAreaComponent],
  providers: [SubmitRequestService],
})
export class SubmitComplaintRequestComponent extends BaseComponent {
  private readonly cases = inject(CaseSubmissionService);
  private readonly messages = inject(MessagesService);
  private readonly navigation = inject(NavController);
  private readonly files = inject(SubmitRequestService);
  private readonly once = inject(OnceService);

  /**
   * needs names direct parents only; deeper levels are reached because choose calls itself. The
   * needs must not form a circle, or that would never end.
   */
  readonly levels: Level[] = [
    {
      name: LevelName.City,
      label: 'submitRequest.city',
      failure: 'submitRequest.loadCitiesFailed',
      needs: [],
      read: () => this.cases.getListOfValues({ type: LevelName.City }),
      state: 'none',
    },
    {
      name: LevelName.Category,
      label: 'payments.category',
      failure: 'submitRequest.loadCategoriesFailed',
      needs: [],
      read: () => this.cases.getComplaintCategories(),
      state: 'none',
    },
    {
      name: LevelName.Classification,
      label: 'submitRequest.classification',
      failure: 'submitRequest.GetListOf',
      needs: [LevelName.City, LevelName.Category],
      // The city has to be chosen but isn't part of this request; the category alone identifies
      // the list.
      read: () => this.valuesBelow(LevelName.Category, LevelName.Classification),
      state: 'none',
    },
    {
      name: LevelName.Type,
      label: 'submitRequest.type',
      failure: 'submitRequest.GetListOf',
      needs: [LevelName.Classification],
      read: () => this.valuesBelow(LevelName.Classification, LevelName.Type),
      state: 'none',
    },
    {
      name: LevelName.SubType,
      label: 'complaints.subType',
      failure: 'submitRequest.GetListOf',
      needs: [LevelName.Type],
      read: () => this.valuesBelow(LevelName.Type, LevelName.SubType),
      state: 'none',
    },
    {
      name: LevelName.Sector,
      label: 'issueParkingPermit.sector',
      failure: 'submitRequest.loadSectorsFailed',
      needs: [LevelName.Category],
      read: () => this.sectors(),
      state: 'none',
    },
  ];
  description = '';
  isRequestSubmitted = false;

  get shownLevels(): Level[] {
    return this.levels.filter(level => this.isOffered(level));
  }

  get isComplete(): boolean {
    // isNeeded is handed over unbound, which works as long as it doesn't use this. The sector
    // isn't needed, so a parking complaint is complete without one.
    return this.levels.filter(this.isNeeded).every(({ value }) => value) && !!this.description;
  }

  override ngOnInit(): void {
    this.loadDocuments();
    this.levels.filter(({ needs }) => !needs.length).forEach(level => this.read(level));
    super.ngOnInit();
  }

  isNeeded({ name }: Level): boolean {
    return name !== LevelName.Sector;
  }

  /**
   * Going from 'Parking' to 'Tolling' with a city chosen empties classification, type, subtype and
   * sector, then reads just the classifications: the type lacks its classification and the sector
   * is no longer offered. Choosing the same value again does the same. Without a value the level
   * itself is emptied.
   */
  choose(level: Level, value?: string): void {
    level.value = value;
    for (const lower of this.levels.filter(({ needs }) => needs.includes(level.name))) {
      // Comes first, or a late reply could fill the list with items of the earlier choice.
      this.drop(lower.name);
      Object.assign(lower, { items: undefined, state: 'none' } satisfies Partial<Level>);
      // Empties the lower level and everything beneath it before its list is read, so no request
      // carries an old value.
      this.choose(lower);
      if (this.isOffered(lower) && lower.needs.every(name => this.chosen(name))) {
        this.read(lower);
      }
    }
  }

  submit(): void {
    if (!this.isComplete) {
      void this.messages.showErrorToast('form.invalidFields');
      return;
    }
    // Taken before sending, so the later search still has the description after clear has emptied
    // the form. The sector is its code if chosen, null if nobody chose one, and undefined if its
    // list failed; JSON leaves an undefined field out.
    const body = {
      attachments: this.files.picked,
      caseCity: this.chosen(LevelName.City),
      category: this.chosen(LevelName.Category),
      classification: this.chosen(LevelName.Classification),
      type: this.chosen(LevelName.Type),
      subType: this.chosen(LevelName.SubType),
      description: this.description,
      sector: this.chosen(LevelName.Sector) || (this.hasNoSectors ? undefined : null),
    };
    // The text that identifies this complaint is made of the choices and the description, without
    // the files.
    const { attachments: _, ...choices } = body;
    const complaints = () => this.cases.getAllComplaints().pipe(map(({ data }) => data));
    const change: Change<unknown, string[]> = {
      things: [`complaint ${JSON.stringify(choices)}`],
      repeatQuestion: 'complaints.mayHaveArrived',
      before: () => complaints().pipe(map(all => all.map(({ caseNumber }) => caseNumber))),
      // Finds the complaint by a number that wasn't there before and the same description. With A1
      // known before and A1 and B2 listed now, both reading 'Twice', it is B2.
      find: before =>
        complaints().pipe(
          map(all =>
            all.find(
              ({ caseNumber, description }) =>
                !before.includes(caseNumber) && description === body.description,
            ),
          ),
        ),
    };
    const call = this.once.make(change, () => this.cases.createCase(body));
    this.send('isRequestSubmitted', call, {
      done: () => {
        void this.messages.showSuccessToast('requests.submittedSuccessfully');
        this.clear();
      },
      steer: () =>
        void this.navigation.navigateBack('/client/requests', { state: { fromComplaintSubmission: true } }),
    });
  }

  /** The list couldn't be had: that nobody chose a sector says nothing then, and is left out. */
  private get hasNoSectors(): boolean {
    // choose sets the state back to 'none', so a sector list that failed under parking no longer
    // counts after a change of category.
    return this.levels.some(({ name, state }) => name === LevelName.Sector && state === 'failed');
  }

  private clear(): void {
    this.description = '';
    // Emptying the two levels without needs reaches all the others through choose. Their own lists
    // stay, and nothing is read because the needs are unmet.
    this.levels.filter(({ needs }) => !needs.length).forEach(level => this.choose(level));
    this.files.removeAll();
  }

  private chosen(name: LevelName): string {
    // An empty string stands for no choice, so callers can test the result for truth.
    return this.levels.find(level => level.name === name)?.value ?? '';
  }

  private isOffered({ name }: Level): boolean {
    return name !== LevelName.Sector || this.chosen(LevelName.Category) === parking;
  }

  private read(level: Level): void {
    this.load(
      level.name,
      () => {
        // Set as the request is made; ended replaces it with the state that fits the outcome.
        level.state = 'loading';
        return level.read();
      },
      items => (level.items = items),
      {
        refused: () => void this.messages.showErrorToast(level.failure),
        isFailureShown: () => true,
        ended: how => (level.state = stateAfter(how)),
      },
    );
  }

  /**
   * For the types below 'Parking-Payment', that code is sent both as identifier and as
   * Classification, with 'Parking' as Category. For the classifications themselves, choose has
   * already emptied the level, so Classification is undefined.
   */
  private valuesBelow(upper: LevelName, type: LevelName): Reply<ListOfValuesItem[]> {
    return this.cases.getListOfValues({
      type,
      identifier: this.chosen(upper),
      Category: this.chosen(LevelName.Category),
      Classification: this.chosen(LevelName.Classification) || undefined,
    });
  }

  /** A complaint names its sector by the code, which is all that the customer knows of it, too. */
  private sectors(): Reply<ListOfValuesItem[]> {
    // Keeps the rest of the reply, so a refusal remains one, and turns missing data into an empty
    // list. 'E14' becomes both code and name.
    return this.cases.getSectors().pipe(
      map(reply => ({
        ...reply,
        data: (reply.data ?? []).map(({ sectorCode }) => ({ code: sectorCode, name: sectorCode })),
      })),
    );
  }

  /**
   * Asked for once at the start, since the documents don't depend on any choice.
   */
  private loadDocuments(): void {
    this.load(
      'documents',
      () => {
        this.files.state = 'loading';
        return this.cases.getComplaintAttachments();
      },
      types => this.files.askFor(types.map(readType)),
      { isFailureShown: () => true, ended: how => (this.files.state = stateAfter(how)) },
    );
  }
}

/**
 * Fills gaps so that each field has a value. An empty attachment name falls back to the shorter
 * field and then to '', and empty allowedTypes become the four listed formats.
 */
function readType(type: ComplaintAttachmentType): AttachmentType {
  return {
    id: type.id,
    attachmentNameArabic: type.attachmentNameArabic || type.nameAr || '',
    attachmentNameEnglish: type.attachmentNameEnglish || type.nameEn || '',
    isRequired: !!type.isRequired,
    allowedTypes: type.allowedTypes || 'jpg,jpeg,png,pdf',
    qirvanoCode: type.qirvanoCode ?? '',
  };
}
