import { Component, Input } from '@angular/core';
import { SlidesComponent } from '@app/components/slides/slides.component';
import { SharedModule } from '@app/shared.module';

/** What the user's fines of one service amount to: those that are pending, and those that are paid. */
@Component({
  selector: 'app-fine-statistics',
  templateUrl: './fine-statistics.component.html',
  styleUrl: './fine-statistics.component.scss',
  imports: [SharedModule, SlidesComponent],
})
export class FineStatisticsComponent {
  /** Without a number until it is known. */
  @Input() totalUnpaidFines?: number = 0;
  @Input() totalPaidFines?: number = 0;
  readonly slideOpts = { initialSlide: 1, speed: 400, spaceBetween: 12 };
}
