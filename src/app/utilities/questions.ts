import { ContentGroup } from '@app/enum/content.enum';
import type { FAQ, FAQFilter, FaqItem } from '@app/models/content.model';
import type { Lookup } from '@app/models/lookup.model';

/** The questions that match, in the order of the groups; those of unknown groups are left out. */
export function groupQuestions(groups: Lookup[], questions: FaqItem[], filter: FAQFilter = {}): FAQ[] {
  const keyword = filter.keyword?.toLowerCase() ?? '';
  const matches = ({ title, description }: FaqItem) =>
    [title, description].some(text => (text ?? '').toLowerCase().includes(keyword));
  return groups
    .filter(({ code }) => !filter.category || code === filter.category)
    .map(({ code, name }) => ({
      code,
      name,
      data: questions.filter(
        question => (question.contentGroupLookupCode || ContentGroup.Other) === code && matches(question),
      ),
    }))
    .filter(({ data }) => data.length);
}
