/*
 * Lets someone who is not signed in find an account by an identifier, see its active wallets, pay
 * into one of them and fetch the receipt as a PDF. The routes are registered on api.open and
 * search the world instead of receiving an account. The first two resolve the account from the
 * identifier given, while the top-up needs just a wallet token, such as get-wallets returns. The
 * receipt finds its checkout by the purchase type that the top-up passed on.
 */
import { TopupAccountTypes } from '@app/enum/topup-account-types.enum';
import { z } from 'zod';
import type { Family } from '../api';
import { refuseForeignAddress, topUpCheckout } from '../money';
import { pdf } from '../pdf';
import { Refusal } from '../refusal';
import type { Account, StoredWallet } from '../state';
import { text } from '../texts';
import type { World } from '../world';

const optional = z.string().nullish();
/**
 * Each identifier is optional by itself; the refinement demands the one that identificationType
 * names. Null and an empty text both count as missing, and identifiers of the other kinds are
 * ignored.
 */
const identification = z
  .object({
    identificationType: z.enum(TopupAccountTypes),
    email: optional,
    trafficFileNumber: optional,
    emirateId: optional,
    reCaptchaToken: optional,
  })
  .refine(nameGiven, 'the identifier of the chosen kind is missing');
type Identification = z.output<typeof identification>;

/** Topping up a wallet without signing in. */
export const publicServices: Family = api => {
  api.open.post('public-services/validate-user-identity', identification, ({ world, body }) => {
    // The challenge is told whether the lookup succeeded, so it has to run before the refusal;
    // placed after it, failed lookups would not reach it.
    world.useChallenge(body.reCaptchaToken, Boolean(identified(world, body)));
    if (!identified(world, body)) throw unknownAccount();
  });

  api.open.post(
    'public-services/get-wallets',
    z.object({
      walletIdentificationType: identification,
      lookupPlateSourceCode: optional,
      platePrefix: optional,
      plateNumber: optional,
    }),
    ({ world, body }) => {
      const account = identified(world, body.walletIdentificationType);
      if (!account) throw unknownAccount();
      // Number and source must be equal, while the prefix counts only when one was sent.
      const vehicle = account.vehicles.find(
        ({ plateNumber, platePrefix, lookupPlateSourceCode }) =>
          plateNumber === body.plateNumber &&
          lookupPlateSourceCode === body.lookupPlateSourceCode &&
          (!body.platePrefix || platePrefix === body.platePrefix),
      );
      // Without a plate number there is no vehicle and no refusal: the wallets are then listed in
      // their usual order.
      if (body.plateNumber && !vehicle) {
        throw new Refusal(
          text('This account has no such vehicle.', 'لا توجد مركبة بهذه اللوحة في هذا الحساب.'),
          'UNKNOWN_PLATE',
        );
      }
      // Gives 1 for the vehicle's wallet and 0 for others, so the sort puts that wallet first and,
      // being stable, keeps the rest in order. It sorts the new array made by filter, so the
      // account's own list is not rearranged.
      const isOfVehicle = ({ token }: StoredWallet) => Number(token === vehicle?.fyndoWalletToken);
      return account.wallets
        .filter(({ isActive }) => isActive)
        .sort((one, other) => isOfVehicle(other) - isOfVehicle(one))
        .map(({ token, arabicName, englishName }) => ({ token, arabicName, englishName }));
    },
  );

  api.open.post(
    'public-services/topup',
    z.object({ walletToken: z.string().min(1), amount: z.number(), redirectSubURL: z.string() }),
    ({ world, body, origin }) => {
      refuseForeignAddress(body.redirectSubURL, origin);
      // The token is the only clue to the owner, so the accounts are searched in turn. An inactive
      // wallet is passed over like an unknown one.
      for (const account of world.accounts) {
        const wallet = account.wallets.find(({ token, isActive }) => token === body.walletToken && isActive);
        if (wallet)
          return topUpCheckout(world, origin, account, wallet, body.amount, 'EXTERNAL_WALLET_TOP_UP');
      }
      throw new Refusal(text('The wallet was not found.', 'لم يتم العثور على المحفظة.'), 'WALLET_NOT_FOUND');
    },
  );

  api.open.get('public-services/topup-receipt-report', ({ world, query }) => {
    const paid = world.checkouts.find(
      ({ txnRef, purchase }) => txnRef === query('txnRef') && purchase.type === 'EXTERNAL_WALLET_TOP_UP',
    );
    // A query without a reference could equal a checkout that has none yet, so the checkout found
    // must also carry one.
    if (!paid?.txnRef) {
      throw new Refusal(text('There is no such payment.', 'لا توجد دفعة بهذا الرقم.'), 'UNKNOWN_REFERENCE');
    }
    return pdf('Wallet top-up', [
      `Amount: ${paid.purchase.amount.toFixed(2)} AED`,
      `Reference: ${paid.reference}`,
      `Transaction: ${paid.txnRef}`,
    ]);
  });
};

/**
 * Has to stay a function declaration: the schema above uses it while the module loads, when a
 * const defined down here would not be initialised yet.
 */
function nameGiven(body: {
  identificationType: TopupAccountTypes;
  email?: string | null;
  trafficFileNumber?: string | null;
  emirateId?: string | null;
}) {
  return {
    [TopupAccountTypes.Email]: body.email,
    [TopupAccountTypes.TraficFileNumber]: body.trafficFileNumber,
    [TopupAccountTypes.EmirateId]: body.emirateId,
  }[body.identificationType];
}

/**
 * A closed account is reported as undefined, so callers answer as they do for an unknown one.
 */
const identified = (world: World, body: Identification): Account | undefined => {
  const account = world.find(nameGiven(body) ?? '');
  return account?.isClosed ? undefined : account;
};

const unknownAccount = () =>
  new Refusal(text('No account was found.', 'لم يتم العثور على حساب.'), 'UNKNOWN_ACCOUNT');
