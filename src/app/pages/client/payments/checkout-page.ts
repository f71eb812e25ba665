import { Directive, inject } from '@angular/core';
import { tap } from 'rxjs';
import { Steps } from '@app/enum/steps.enum';
import { VehicleFeesCode } from '@app/enum/vehicle-fees-code.enum';
import type { Fine } from '@app/models/fine.model';
import type { Id } from '@app/models/id.model';
import type {
  allVehiclesPayment,
  CreditPayment,
  FeesBreakdown,
  MultiFinesPayment,
  VehiclePayment,
} from '@app/models/payment.model';
import { PayingPage } from '@app/pages/paying-page';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { PaymentService } from '@app/services/payment.service';
import { PurchasesService } from '@app/services/purchases.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { amountDue, sumOfAmounts } from '@app/utilities/amounts';

/** What the page that asks for the payment has left. */
interface Order {
  /** One of the two lists is given. */
  request: Required<CreditPayment>;
  /** Of fines. The sum of a registration follows from its fees. */
  amount?: number;
  fine?: Fine;
  walletHasEnoughBalacne?: boolean;
}

/** Takes the money for fines and for the registration of vehicles, on behalf of the page below which it is mounted. */
@Directive()
export abstract class CheckoutPage extends PayingPage {
  protected readonly paymentService = inject(PaymentService);
  protected readonly purchases = inject(PurchasesService);
  private readonly vehicleService = inject(VehicleService);

  readonly pageSource = this.route.snapshot.paramMap.get('pageSource');
  /** Fines of the parking service have a checkout of their own. */
  readonly isParkoraMultiFinePayment =
    this.pageSource === 'multi-fines-payment' && this.router.url.includes('/parkra/');
  // Taken once: by the next entry it may belong to another payment.
  readonly order = this.takeOrder();
  fees?: FeesBreakdown[];
  isWithoutFees = false;

  /** The element that shows that the fees load. */
  abstract readonly feesElement: string;
  /** What the registration of one vehicle costs here. */
  protected abstract getTotalFees(fees: FeesBreakdown[], registration: FeesBreakdown): number;

  get isVehicle(): boolean {
    return !!this.order?.request.VehicleIds;
  }

  get numberOfVehicles(): number {
    return this.order?.request.VehicleIds?.length ?? 0;
  }

  get requiredFees(): FeesBreakdown | undefined {
    return this.fees?.find(({ code }) => code === VehicleFeesCode.REGISTRATION);
  }

  /** None until it is known. */
  get amount(): number | undefined {
    const { fees, requiredFees } = this;
    return fees && requiredFees
      ? sumOfAmounts([this.getTotalFees(fees, requiredFees) * this.numberOfVehicles])
      : this.order?.amount;
  }

  protected override readonly price = {
    shown: () => this.amount,
    read: () => (this.isVehicle ? this.readFees() : this.readFines()),
  };

  override ionViewWillEnter(): void {
    this.loadData();
    super.ionViewWillEnter();
  }

  protected loadData(): void {
    if (this.isVehicle) {
      this.load(
        'fees',
        () => this.readFees(),
        () => undefined,
        {
          isFailureShown: () => !this.fees,
          ended: how => (this.isWithoutFees = how !== 'dropped' && !this.requiredFees),
        },
      );
    }
  }

  protected override keep({ how, reference }: PaymentOutcome): void {
    if (how === 'paid') {
      this.stepper.set(Steps.TransactionNumber, reference);
    } else if (how === 'failed') {
      this.stepper.set(Steps.TransactionNumber);
    }
  }

  private readFees(): Reply<FeesBreakdown[]> {
    return this.vehicleService
      .getRegistrationFees([this.feesElement])
      .pipe(tap(({ isSuccess, data }) => isSuccess && (this.fees = data)));
  }

  private readFines(): Reply<unknown> {
    const { order, isParkoraMultiFinePayment } = this;
    return this.purchases
      .amountOf(order?.request.fineIds ?? [], isParkoraMultiFinePayment)
      .pipe(tap(({ data }) => order && (order.amount = data)));
  }

  private takeOrder(): Order | undefined {
    switch (this.pageSource) {
      case 'fine': {
        const fine = this.needs<Fine>(Steps.PayFine, 'client/fines', ({ id }) => !!id);
        return fine?.id ? { ...finePayment([fine.id], amountDue(fine)), fine } : undefined;
      }
      case 'multi-fines-payment': {
        const key = this.isParkoraMultiFinePayment ? Steps.ParkraMutliFinesPayment : Steps.MultiFinesPayment;
        const payment = this.needs<MultiFinesPayment>(key, 'client/fines');
        return payment && finePayment(payment.fines, payment.amount);
      }
      case 'vehicle': {
        const payment = this.needs<VehiclePayment>(Steps.PayVehicle, 'client/vehicles');
        return payment && registration([payment.Id], payment);
      }
      case 'allVehicles': {
        const payment = this.needs<allVehiclesPayment>(
          Steps.AllVehiclesToRegister,
          'client/all-vehicles-registeration',
        );
        return payment && registration(payment.vehicles, payment);
      }
      default:
        return this.needs<Order>(Steps.PayFine, 'client/home', () => false);
    }
  }
}

function finePayment(fineIds: Id[], amount: number): Order {
  return { request: { fineIds, VehicleIds: null }, amount };
}

function registration(
  VehicleIds: Id[],
  { walletHasEnoughBalacne }: VehiclePayment | allVehiclesPayment,
): Order {
  return { request: { fineIds: null, VehicleIds }, walletHasEnoughBalacne };
}
