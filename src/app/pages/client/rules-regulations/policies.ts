/*
 * Loads policy texts for a subclass that names their content codes, one call for each code.
 * Replies land in one map, while a set holds the codes still under way; the list state is worked
 * out from the two and isn't stored. Entering the page and pulling to refresh both end in
 * loadMissing, which skips codes that have arrived or are awaited.
 */
import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import type { ContentType } from '@app/enum/content.enum';
import type { ContentItem } from '@app/models/content.model';
import { BaseComponent } from '@app/pages/base.component';
import type { ListState } from '@app/services/calls/outcome';
import { ContentService } from '@app/services/content.service';

/** One service's rules, each asked for by itself. One that can't be had is left out as long as there are others. */
@Directive()
export abstract class Policies extends BaseComponent {
  private readonly contentService = inject(ContentService);
  protected readonly url = inject(Router).url;
  private readonly isPublic = this.url.includes('public');

  /** In the order of asking. */
  protected abstract readonly codes: ContentType[];
  /** What has arrived; nothing under a code that has no text. */
  private readonly items = new Map<ContentType, ContentItem | undefined>();
  private readonly awaited = new Set<ContentType>();

  get entities(): ContentItem[] {
    return [...this.items.values()].filter(item => !!item);
  }

  /**
   * With six codes, one still awaited gives 'loading'; five stored and none awaited gives
   * 'failed'.
   */
  get state(): ListState {
    if (this.awaited.size) {
      return 'loading';
    }
    return this.items.size < this.codes.length ? 'failed' : 'loaded';
  }

  item(code: ContentType): ContentItem | undefined {
    return this.items.get(code);
  }

  loadMissing(): void {
    this.codes
      .filter(code => !this.items.has(code) && !this.awaited.has(code))
      .forEach(code => this.loadItem(code));
  }

  override refresh(event: RefresherCustomEvent): void {
    void this.refreshAfter(event, () => this.loadMissing());
  }

  protected onItem(_code: ContentType): void {}

  private loadItem(code: ContentType): void {
    this.load(
      code,
      () => {
        this.awaited.add(code);
        return this.contentService.getAllByCode(code, this.isPublic);
      },
      items => {
        // An empty reply still sets the key, so the code counts as arrived and isn't asked for
        // again, though entities leaves it out.
        this.items.set(code, items?.[0]);
        this.onItem(code);
      },
      {
        refused: () => undefined,
        isFailureShown: () => true,
        ended: () => this.awaited.delete(code),
      },
    );
  }
}
