import { Component, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { BasicsModule } from '@app/basics.module';
import { SlidesComponent } from '@app/components/slides/slides.component';
import { VehicleComponent } from '@app/components/vehicle/vehicle.component';
import type { Vehicle } from '@app/models/vehicle.model';

/** The first vehicles of the toll account, one card at a time. */
@Component({
  selector: 'app-home-vehicles',
  templateUrl: './vehicles.component.html',
  styleUrl: './vehicles.component.scss',
  imports: [BasicsModule, SlidesComponent, VehicleComponent],
})
export class VehiclesComponent {
  @Input() vehicles?: Vehicle[];
  /** There are more than these. */
  @Input() hasMore = false;
  @Input() failed = false;
  @Output() readonly register = new EventEmitter<Vehicle>();
  @Output() readonly viewLicense = new EventEmitter<Vehicle>();
  @Output() readonly viewAll = new EventEmitter<void>();

  @ViewChild('slides') private readonly slides?: SlidesComponent;
  readonly options = { spaceBetween: 50, centeredSlides: true };

  slidePrev(): void {
    this.slides?.swiper?.slidePrev();
  }

  slideNext(): void {
    this.slides?.swiper?.slideNext();
  }
}
