import { Component, Input } from '@angular/core';
import { BasicsModule } from '@app/basics.module';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { SlidesComponent } from '@app/components/slides/slides.component';
import type { ContentItem } from '@app/models/content.model';

@Component({
  selector: 'app-home-announcements',
  templateUrl: './announcements.component.html',
  styleUrl: './announcements.component.scss',
  imports: [BasicsModule, RichTextComponent, SlidesComponent],
})
export class AnnouncementsComponent {
  @Input() announcements?: ContentItem[];
  @Input() failed = false;
  readonly options = { initialSlide: 1, speed: 400, spaceBetween: 12 };
}
