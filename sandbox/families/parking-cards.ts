/*
 * Lists, adds and changes the parking cards of an account. A stored card holds only the token of
 * its wallet; the wallet's names and balance are joined to it when a page of cards is returned.
 * Adding a card and moving it to another wallet both take the token from the active wallet that
 * was looked up, and the changing routes write straight into the stored card.
 */
import type { WalletCard } from '@app/models/wallet-card.model';
import { z } from 'zod';
import type { Family } from '../api';
import { byId, id } from '../find';
import { activeWallet } from '../money';
import { criteria, equals, paged, within } from '../paging';
import { ownerOf } from '../records';
import { Refusal } from '../refusal';
import type { Account, StoredCard } from '../state';
import { text } from '../texts';

const cardName = z.string().min(1);

const newCard = z
  .object({
    cardNumberMask: z.string().regex(/^\d{4}(-\d{4}){3}$/),
    cardNumber: z.string().regex(/^\d{16}$/),
    cvc: z.string().regex(/^\d{3}$/),
    month: z.number().int().min(1).max(12),
    year: z.number().int(),
    expiryDate: z.iso.datetime(),
    englishCardName: cardName,
    arabicCardName: cardName,
    token: z.string(),
  })
  .refine(({ cardNumber, cardNumberMask }) => cardNumberMask.replaceAll('-', '') === cardNumber, {
    path: ['cardNumber'],
    error: 'differs from "cardNumberMask"',
  });

/** Rechargeable cards for the parking machines, each linked to a toll wallet. */
export const parkingCards: Family = api => {
  api.post('wallet-card', criteria, ({ account, body }) => {
    const found = paged(
      body,
      account.cards,
      (card, filter) =>
        card.cardNumber.includes(filter('cardNumber') ?? '') &&
        equals(filter('activation'), card.isActive) &&
        equals(filter('walletToken'), card.walletToken) &&
        within(card.creationDate, filter('dateFrom'), filter('dateTo')),
    );
    // Wallet details are joined after paging, so the filters above see the stored card only and
    // the lookup runs just for the cards of this page.
    return { ...found, items: found.items.map(card => cardRecord(account, card)) };
  });

  api.post('wallet-card/add', newCard, ({ world, account, body }) => {
    // Numbers are unique across all accounts, not just within the customer's own cards.
    if (world.accounts.some(({ cards }) => cards.some(({ cardNumber }) => cardNumber === body.cardNumber))) {
      throw new Refusal(
        text('A card with this number exists already.', 'توجد بطاقة بهذا الرقم بالفعل.'),
        'CARD_EXISTS',
      );
    }
    // Date counts months from 0 while the body counts from 1, so this is the first day of the
    // month after expiry. A card for 6/2030 gives 1 July 2030 and is good through 30 June; month
    // 12 rolls over into January.
    if (new Date(body.year, body.month) <= new Date()) {
      throw new Refusal(text('The card has expired.', 'انتهت صلاحية البطاقة.'), 'CARD_EXPIRED');
    }
    account.cards.unshift({
      id: world.nextId(),
      cardNumber: body.cardNumber,
      englishCardName: body.englishCardName,
      arabicCardName: body.arabicCardName,
      walletToken: activeWallet(account, body.token).token,
      isActive: true,
      creationDate: new Date().toISOString(),
      expiryDate: body.expiryDate,
    });
  });

  api.post('wallet-card/change-activation', z.object({ id, isActive: z.boolean() }), ({ account, body }) => {
    byId(account.cards, body.id).isActive = body.isActive;
  });

  api.post(
    'wallet-card/change-wallet-card',
    z.object({ cardId: id, walletToken: z.string() }),
    ({ account, body }) => {
      byId(account.cards, body.cardId).walletToken = activeWallet(account, body.walletToken).token;
    },
  );

  api.post(
    'wallet-card/change-card-name',
    z.object({ cardId: id, englishCardName: cardName, arabicCardName: cardName }),
    ({ account, body: { cardId, ...names } }) => {
      // The schema lets only the two names through besides the id, so nothing else on the card can
      // be overwritten.
      Object.assign(byId(account.cards, cardId), names);
    },
  );
};

function cardRecord(account: Account, card: StoredCard): WalletCard {
  // Looked up on each call, so the balance shown is the current one; a card whose wallet is gone
  // gets a balance of 0.
  const wallet = account.wallets.find(({ token }) => token === card.walletToken);
  return {
    ...card,
    englishWalletName: wallet?.englishName ?? '',
    arabicWalletName: wallet?.arabicName ?? '',
    walletBalance: wallet?.balance ?? 0,
    owner: ownerOf(account),
  };
}
