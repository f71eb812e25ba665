import { z } from 'zod';
import type { Family } from '../api';
import { criteria } from '../paging';
import { walletRecord } from '../records';
import { Refusal } from '../refusal';
import type { Account, StoredWallet } from '../state';
import { text } from '../texts';

const names = { arabicName: z.string().trim().min(1), englishName: z.string().trim().min(1) };

export const wallets: Family = api => {
  api.get('wallets', ({ account, language }) =>
    account.wallets.map(wallet => walletRecord(wallet, language)),
  );

  api.post('wallets-add', z.object(names), ({ world, account, body }) => {
    refuseNameInUse(account, body);
    const id = world.nextId();
    account.wallets.push({
      ...body,
      code: `W${id}`,
      token: `wallet-${id}`,
      balance: 0,
      defaultAccount: account.wallets.length === 0,
      isActive: true,
    });
  });

  // The whole record comes back: names and state count, balance and default don't.
  api.post(
    'wallets-edit',
    z.object({ ...names, token: z.string().nullish(), code: z.string().nullish(), isActive: z.boolean() }),
    ({ account, body }) => {
      const wallet = account.wallets.find(({ token, code }) => token === body.token || code === body.code);
      if (!wallet) {
        throw new Refusal(
          text('The wallet was not found.', 'لم يتم العثور على المحفظة.'),
          'WALLET_NOT_FOUND',
        );
      }
      if (wallet.defaultAccount && !body.isActive) {
        throw new Refusal(
          text('The default wallet can not be disabled.', 'لا يمكن تعطيل المحفظة الافتراضية.'),
          'DEFAULT_WALLET',
        );
      }
      refuseNameInUse(account, body, wallet);
      Object.assign(wallet, {
        arabicName: body.arabicName,
        englishName: body.englishName,
        isActive: body.isActive,
      });
    },
  );

  api.post('wallet-last-charge', criteria, ({ account, body }) => {
    const token = body.searchFilters['bankAccountToken'];
    const last = account.payments.find(
      payment =>
        payment.bankAccountToken === token &&
        payment.financialTransactionTypeLookupCode.endsWith('WALLET_TOP_UP') &&
        payment.paymentStatusLookupCode === 'PAYMENT_STATUS_SUCCESS',
    );
    return last && { amount: last.amount };
  });
};

function refuseNameInUse(
  account: Account,
  { arabicName, englishName }: Pick<StoredWallet, 'arabicName' | 'englishName'>,
  itself?: StoredWallet,
): void {
  const isUsed = account.wallets.some(
    wallet => wallet !== itself && (wallet.arabicName === arabicName || wallet.englishName === englishName),
  );
  if (isUsed) {
    throw new Refusal(text('A wallet with this name exists.', 'توجد محفظة بهذا الاسم.'), 'NAME_IN_USE');
  }
}
