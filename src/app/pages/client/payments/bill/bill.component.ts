import { Component, inject, Input } from '@angular/core';
import { VehicleFeesCode } from '@app/enum/vehicle-fees-code.enum';
import type { FeesBreakdown } from '@app/models/payment.model';
import { LanguageService } from '@app/services/core/language.service';
import { SharedModule } from '@app/shared.module';
import { fineDescription } from '@app/utilities/fines';
import type { CheckoutPage } from '../checkout-page';

/** What a checkout takes money for, and how much. */
@Component({
  selector: 'app-bill',
  templateUrl: './bill.component.html',
  styleUrl: './bill.component.scss',
  imports: [SharedModule],
})
export class BillComponent {
  private readonly language = inject(LanguageService);

  @Input({ required: true }) checkout!: CheckoutPage;
  /** Those that are asked for here. */
  @Input() fees: (FeesBreakdown | undefined)[] = [];
  /** Stands between an amount and the number of vehicles. */
  @Input() times = 'x';

  get description(): string | undefined {
    const { fine } = this.checkout.order ?? {};
    return fine && fineDescription(fine, this.language.currentLanguage);
  }

  hasAmount({ code }: FeesBreakdown): boolean {
    return (Object.values(VehicleFeesCode) as string[]).includes(code);
  }

  /** A wallet that holds enough needs nothing added. */
  isWaived({ code }: FeesBreakdown): boolean {
    return code === VehicleFeesCode.AddBalance && !!this.checkout.order?.walletHasEnoughBalacne;
  }
}
