import { Component, Input } from '@angular/core';
import { RichTextComponent } from '@app/components/rich-text/rich-text.component';
import { SlidesComponent } from '@app/components/slides/slides.component';
import type { ContentItem } from '@app/models/content.model';
import { SharedModule } from '@app/shared.module';

@Component({
  selector: 'app-home-announcements',
  templateUrl: './announcements.component.html',
  styleUrl: './announcements.component.scss',
  imports: [SharedModule, RichTextComponent, SlidesComponent],
})
export class AnnouncementsComponent {
  @Input() announcements?: ContentItem[];
  @Input() failed = false;
  readonly options = { initialSlide: 1, speed: 400, spaceBetween: 12 };
}
