import { Injectable } from '@angular/core';
import type { InterceptorEnums } from '@app/enum/interceptor.enum';
import type { Announcement, ContentItem, FaqItem, HelpVideo } from '@app/models/content.model';
import type { Paged } from '@app/models/reply-envelope.model';
import { SearchCriteria } from '@app/models/search-criteria.model';
import { shows } from '@app/services/calls/news';
import { queryText } from '@app/utilities/query-text';
import { asList, asPage, ServiceBase, type Reply } from './service-base';

/** Texts and videos that are written and kept on the back end. */
@Injectable({ providedIn: 'root' })
export class ContentService extends ServiceBase {
  getAllByType(
    code: string,
    containerIds?: string[],
    flags?: InterceptorEnums[],
  ): Reply<Paged<Announcement>> {
    return shows(
      ['content'],
      asPage(this.post('content-by-type', new SearchCriteria(code), containerIds, flags)),
    );
  }

  getHelpVideos(): Reply<HelpVideo[]> {
    return shows(['content'], asList(this.get('help-videos')));
  }

  getAllByCode(code: string, isPublic: boolean, containerIds?: string[]): Reply<ContentItem[]> {
    const path = isPublic ? 'content/get-contents-by-code' : 'content-by-code';
    return shows(['content'], asList(this.post(path, new SearchCriteria(code), containerIds)));
  }

  getPublicContentByCode(code: string, containerIds?: string[]): Reply<ContentItem> {
    return shows(
      ['content'],
      this.get(`get-public-content-by-code?${queryText({ contentCode: code })}`, containerIds),
    );
  }

  getPublicFAQ(containerIds?: string[]): Reply<FaqItem[]> {
    return shows(['content'], asList(this.get('content/get-FAQ-contents', containerIds)));
  }
}
