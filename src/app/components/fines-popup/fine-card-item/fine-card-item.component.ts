import { Component, EventEmitter, inject, Input, Output } from '@angular/core';
import { FineAmountComponent } from '@app/components/fine-values/fine-amount.component';
import type { Fine } from '@app/models/fine.model';
import type { Vehicle } from '@app/models/vehicle.model';
import { LanguageService } from '@app/services/core/language.service';
import { SharedModule } from '@app/shared.module';
import { fineDescription, fineTime, isParkingFine } from '@app/utilities/fines';

/**
 * The card of one toll or parking fine. An `ion-checkbox` of the host stands before its status, everything else that
 * the host puts into it stands at the end of that line. It can be tapped where the host listens to `opened`.
 */
@Component({
  selector: 'app-fine-card-item',
  templateUrl: './fine-card-item.component.html',
  styleUrl: './fine-card-item.component.scss',
  imports: [FineAmountComponent, SharedModule],
  host: { class: 'card', '[class]': 'fineItem.StatusCode' },
})
export class FineCardItemComponent {
  private readonly language = inject(LanguageService);

  @Input({ required: true }) fineItem!: Fine;
  @Output() readonly opened = new EventEmitter<void>();

  /** The back end doesn't always know it. */
  get vehicle(): Partial<Vehicle> | undefined {
    return this.fineItem.vehicle;
  }

  get isParkingFine(): boolean {
    return isParkingFine(this.fineItem);
  }

  get description(): string | undefined {
    return fineDescription(this.fineItem, this.language.currentLanguage);
  }

  get time(): string | undefined {
    return fineTime(this.fineItem);
  }
}
