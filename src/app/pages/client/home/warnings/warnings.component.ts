import { Component, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { BasicsModule } from '@app/basics.module';
import { SlidesComponent } from '@app/components/slides/slides.component';
import { WarningBarComponent } from '@app/components/warning-bar/warning-bar.component';

const slideMs = 1000;

/** What the user has to see to: both warnings take turns. Nothing below moves when they come. */
@Component({
  selector: 'app-home-warnings',
  templateUrl: './warnings.component.html',
  styleUrl: './warnings.component.scss',
  imports: [BasicsModule, SlidesComponent, WarningBarComponent],
})
export class WarningsComponent {
  // Nothing until it is known; null when the back end refuses to tell.
  @Input() unregisteredVehicles?: boolean | null;
  @Input() unpaidFines?: boolean | null;
  @Output() readonly registerAll = new EventEmitter<void>();
  @Output() readonly payFines = new EventEmitter<void>();
  @Output() readonly slid = new EventEmitter<void>();

  @ViewChild('slides') private readonly slides?: SlidesComponent;
  readonly options = { speed: slideMs, spaceBetween: 12 };

  nextAlertSlide(): void {
    const swiper = this.slides?.swiper;
    if (this.unregisteredVehicles && this.unpaidFines) {
      swiper?.slideTo(swiper.activeIndex > 0 ? 0 : 1, slideMs);
    }
  }
}
