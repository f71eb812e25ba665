import type { Announcement, ContentItem, FaqItem, HelpVideo } from '@app/models/content.model';
import type { Paged } from '@app/models/reply-envelope.model';
import { ContentType } from '@app/enum/content.enum';
import { z } from 'zod';
import type { Family } from '../api';
import { announcements, contents, helpVideos, questions, type Content } from '../contents';
import { criteria, paged } from '../paging';
import { Refusal } from '../refusal';
import { text, type Text } from '../texts';

/** The code itself stands where other searches have a record of filters. */
const byCode = criteria.extend({ searchFilters: z.string().min(1) });

type Say = (text: Text) => string;

export const content: Family = api => {
  api.post('content-by-type', byCode, ({ account, body, say }): Paged<Announcement> => {
    const isPopup = body.searchFilters === ContentType.PopupAnnouncements;
    const isShown = isPopup ? account.switches.popups : account.switches.announcements;
    const found = isShown ? (announcements[body.searchFilters] ?? []) : [];
    const items = found.map(item => ({ ...contentItem(item, say), createDate: item.createDate }));
    return paged({ ...body, searchFilters: {} }, items);
  });

  api.post('content-by-code', byCode, ({ body, say }) => list(body.searchFilters, say));
  api.open.post('content/get-contents-by-code', byCode, ({ body, say }) => list(body.searchFilters, say));

  api.open.get('get-public-content-by-code', ({ query, say }): ContentItem => {
    const [item] = list(query('contentCode') ?? '', say);
    if (!item)
      throw new Refusal(text('This text was not found.', 'لم يتم العثور على هذا النص.'), 'NO_CONTENT');
    return item;
  });

  api.open.get('content/get-FAQ-contents', ({ say }): FaqItem[] =>
    questions.map(question => ({
      ...contentItem(question, say),
      contentGroupLookupCode: question.contentGroupLookupCode,
    })),
  );

  api.open.get('help-videos', (): HelpVideo[] => helpVideos);
};

const contentItem = ({ title, description }: Content, say: Say): ContentItem => ({
  title: say(title),
  description: say(description),
});

function list(code: string, say: Say): ContentItem[] {
  const found = contents[code];
  return found ? [contentItem(found, say)] : [];
}
