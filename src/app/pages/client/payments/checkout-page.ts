import { Directive, inject } from '@angular/core';
import { EMPTY, forkJoin, map, tap } from 'rxjs';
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
import { SearchCriteria } from '@app/models/search-criteria.model';
import { PayingPage } from '@app/pages/paying-page';
import type { PaymentOutcome } from '@app/services/core/payment-runner.service';
import { PaymentService } from '@app/services/payment.service';
import { PurchasesService } from '@app/services/purchases.service';
import type { Reply } from '@app/services/service-base';
import { VehicleService } from '@app/services/vehicle.service';
import { WalletService } from '@app/services/wallet.service';
import { amountDue, sumOfAmounts } from '@app/utilities/amounts';
import { fineName, fineNumber } from '@app/utilities/fines';
import { vehicleName } from '@app/utilities/vehicles';
import { holdRegistration, registrationFee } from '../vehicle-register/registration-fee';

/** What the page that asks for the payment has left. */
interface Order {
  /** One of the two lists is given. */
  request: Required<CreditPayment>;
  /** Of fines. The sum of a registration follows from its fees. */
  amount?: number;
  fine?: Fine;
  /** The records of the fines on the pages below. */
  fines?: Fine[];
  walletHasEnoughBalacne?: boolean;
}

/** Takes the money for fines and for the registration of vehicles, on behalf of the page below which it is mounted. */
@Directive()
export abstract class CheckoutPage extends PayingPage {
  protected readonly paymentService = inject(PaymentService);
  protected readonly purchases = inject(PurchasesService);
  protected readonly walletService = inject(WalletService);
  private readonly vehicleService = inject(VehicleService);

  readonly pageSource = this.route.snapshot.paramMap.get('pageSource');
  /** Fines of the parking service have a checkout of their own. */
  readonly isParkoraMultiFinePayment =
    this.pageSource === 'multi-fines-payment' && this.router.url.includes('/parkra/');
  /** Where the records of several fines stand, for the result page, too. */
  private readonly selectionKey = this.isParkoraMultiFinePayment
    ? Steps.ParkraMutliFinesToPay
    : Steps.MultiFinesToPay;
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
    // Parking fines are read one by one.
    requests: () => (this.isParkoraMultiFinePayment ? (this.order?.request.fineIds?.length ?? 0) : 1),
    read: () => {
      const { order } = this;
      if (!order) {
        return EMPTY;
      }
      return this.isVehicle ? this.readRegistration(order) : this.readFines(order);
    },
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

  /** All that decides about the sum of a registration: the fees, the wallets, and which vehicles still wait for it. */
  private readRegistration(order: Order): Reply<unknown> {
    return forkJoin([
      this.readFees(),
      this.walletService.getAll(),
      this.vehicleService.searchVehicles(SearchCriteria.all()),
    ]).pipe(
      map(([fees, wallets, vehicles]) => {
        const refusal = [fees, wallets, vehicles].find(({ isSuccess }) => !isSuccess);
        if (!refusal) {
          const registered = vehicles.data.items.filter(({ isRegistered }) => isRegistered);
          this.leaveOut(
            order,
            'VehicleIds',
            registered.map(vehicle => [vehicle.id, vehicleName(vehicle)]),
          );
          const sum = registrationFee * this.numberOfVehicles;
          order.walletHasEnoughBalacne = holdRegistration(sum, wallets.data);
        }
        return refusal ?? fees;
      }),
    );
  }

  private readFines(order: Order): Reply<unknown> {
    const { isParkoraMultiFinePayment: areParkingFines, translateService } = this;
    return this.purchases.finesNow(order.request.fineIds ?? [], areParkingFines, order.fines).pipe(
      tap(({ isSuccess, data }) => {
        if (isSuccess) {
          const paid = data.filter(({ isPaid }) => isPaid);
          this.leaveOut(
            order,
            'fineIds',
            paid.map(fine => [fineNumber(fine), fineName(fine, translateService)]),
          );
          order.amount = sumOfAmounts(data.filter(({ isPaid }) => !isPaid).map(amountDue));
          if (this.pageSource === 'multi-fines-payment') {
            this.stepper.set(
              this.selectionKey,
              order.fines?.filter(({ isPaid }) => !isPaid),
            );
          }
        }
      }),
    );
  }

  /** What is paid by now isn't sent. */
  private leaveOut(order: Order, list: keyof CreditPayment, paid: [Id | undefined, name: string][]): void {
    const wanted = order.request[list] ?? [];
    const names = new Map(paid.map(([id, name]) => [String(id), name]));
    this.paidMeanwhile = wanted.flatMap(id => names.get(String(id)) ?? []);
    order.request = { ...order.request, [list]: wanted.filter(id => !names.has(String(id))) };
  }

  private takeOrder(): Order | undefined {
    switch (this.pageSource) {
      case 'fine': {
        const fine = this.needs<Fine>(Steps.PayFine, 'client/fines', ({ id }) => !!id);
        return fine?.id ? { ...finePayment([fine.id], amountDue(fine)), fine, fines: [fine] } : undefined;
      }
      case 'multi-fines-payment': {
        const key = this.isParkoraMultiFinePayment ? Steps.ParkraMutliFinesPayment : Steps.MultiFinesPayment;
        const payment = this.needs<MultiFinesPayment>(key, 'client/fines');
        const fines = this.stepper.get<Fine[]>(this.selectionKey);
        return payment && { ...finePayment(payment.fines, payment.amount), fines };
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
