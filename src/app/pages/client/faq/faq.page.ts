import { Component, inject, type QueryList, ViewChildren } from '@angular/core';
import { Router } from '@angular/router';
import { forkJoin, map, of } from 'rxjs';
import { AccordionComponent } from '@app/components/accordion/accordion.component';
import { Lookups } from '@app/enum/lookups.enum';
import type { FAQ, FAQFilter, FaqItem } from '@app/models/content.model';
import type { Lookup } from '@app/models/lookup.model';
import { FilterPage } from '@app/pages/filter-page';
import { type ListState, stateAfter } from '@app/services/calls/outcome';
import { ContentService } from '@app/services/content.service';
import { LookupService } from '@app/services/lookup.service';
import type { Reply } from '@app/services/service-base';
import { SharedModule } from '@app/shared.module';
import { areaOf } from '@app/utilities/area';
import { Opened } from '@app/utilities/opened';
import { groupQuestions } from '@app/utilities/questions';
import { succeeded } from '@app/utilities/replies';

/** Shown in both areas. */
@Component({
  selector: 'app-faq',
  templateUrl: './faq.page.html',
  styleUrl: './faq.page.scss',
  imports: [AccordionComponent, SharedModule],
})
export class FaqPage extends FilterPage {
  private readonly content = inject(ContentService);
  private readonly lookups = inject(LookupService);

  private readonly url = inject(Router).url;
  override customBackUrl = areaOf(this.url).home;
  readonly isPublic = this.url.includes('public');
  contentGroups?: Lookup[];
  filter: FAQFilter = {};
  /** What is shown. */
  faqs: FAQ[] = [];
  isFiltered = false;
  state: ListState = 'none';
  readonly opened = new Opened();
  @ViewChildren(AccordionComponent) private readonly groups?: QueryList<AccordionComponent>;
  private questions: FaqItem[] = [];
  private languageOfGroups?: string;

  override ionViewWillEnter(): void {
    this.loadFAQs();
    super.ionViewWillEnter();
  }

  /** What it finds starts with all groups closed. */
  search(): void {
    this.groups?.forEach(group => (group.isListItemOpened = false));
    this.loadFAQData();
    this.closeFilters();
  }

  reset(): void {
    this.filter = {};
    this.search();
  }

  private loadFAQs(): void {
    this.state = 'loading';
    this.load(
      'questions',
      () => this.getQuestions(),
      questions => {
        this.questions = questions;
        this.loadFAQData();
      },
      { isFailureShown: () => !this.faqs.length, ended: how => (this.state = stateAfter(how)) },
    );
  }

  /** Nothing can be shown without the groups. */
  private getQuestions(): Reply<FaqItem[]> {
    const { contentGroups, currentLanguage } = this;
    const groups =
      contentGroups && this.languageOfGroups === currentLanguage
        ? of(succeeded(contentGroups))
        : this.lookups.getAllByCode(Lookups.ContentGroup);
    return forkJoin([groups, this.content.getPublicFAQ()]).pipe(
      map(([groupsReply, questionsReply]) => {
        if (!groupsReply.isSuccess) {
          return { ...groupsReply, data: [] };
        }
        this.contentGroups = groupsReply.data;
        this.languageOfGroups = currentLanguage;
        return questionsReply;
      }),
    );
  }

  private loadFAQData(): void {
    this.isFiltered = !!(this.filter.category || this.filter.keyword);
    this.faqs = groupQuestions(this.contentGroups ?? [], this.questions, this.filter);
  }
}
