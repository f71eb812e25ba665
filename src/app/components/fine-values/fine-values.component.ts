import { Component, inject, Input } from '@angular/core';
import type { Fine } from '@app/models/fine.model';
import { LanguageService } from '@app/services/core/language.service';
import { SharedModule } from '@app/shared.module';
import { fineDescription, fineTime, isParkingFine } from '@app/utilities/fines';
import { FineAmountComponent } from './fine-amount.component';

/** All that is known of one toll or parking fine, but for its vehicle. */
@Component({
  selector: 'app-fine-values',
  templateUrl: './fine-values.component.html',
  imports: [FineAmountComponent, SharedModule],
})
export class FineValuesComponent {
  private readonly language = inject(LanguageService);

  @Input({ required: true }) fine!: Fine;

  get isParkingFine(): boolean {
    return isParkingFine(this.fine);
  }

  get number(): string | undefined {
    return this.fine.pvtNum || this.fine.fineSequenceNumber;
  }

  get description(): string | undefined {
    return fineDescription(this.fine, this.language.currentLanguage);
  }

  get time(): string | undefined {
    return fineTime(this.fine);
  }

  get isPaidTollFine(): boolean {
    return this.fine.isPaid && !this.isParkingFine;
  }
}
