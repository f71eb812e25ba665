import { Component, inject, Input } from '@angular/core';
import { EMPTY, timeout } from 'rxjs';
import type { ContentType } from '@app/enum/content.enum';
import { BaseComponent } from '@app/pages/base.component';
import { ContentService } from '@app/services/content.service';
import { SharedModule } from '@app/shared.module';

const longestWaitMs = 3000;

/**
 * What the operator says at the top of a page. All else waits a moment for it (`isOver`), so that nothing moves
 * afterwards; a text that comes later than that stays away.
 */
@Component({
  selector: 'app-guidance',
  template: `
    @if (text) {
      <div class="note"><app-rich-text [html]="text" /></div>
    } @else if (!isOver) {
      <app-list-state [list]="{ state: 'loading' }" />
    }
  `,
  styles: '.note { margin-block-start: 0; }',
  imports: [SharedModule],
})
export class GuidanceComponent extends BaseComponent {
  private readonly content = inject(ContentService);

  @Input({ required: true }) code!: ContentType;
  text?: string;
  isOver = false;

  override ngOnInit(): void {
    this.load(
      'guidance',
      () =>
        this.content
          .getPublicContentByCode(this.code)
          .pipe(timeout({ first: longestWaitMs, with: () => EMPTY })),
      content => {
        if (this.text || !this.isOver) {
          this.text = content?.description;
        }
      },
      { isFailureShown: () => true, ended: () => (this.isOver = true) },
    );
    super.ngOnInit();
  }
}
