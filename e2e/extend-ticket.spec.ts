/*
 * Extends a parking ticket through questions, lost answers and slow purchases, and compares what
 * the screen says with the balance and expiry held by the sandbox. The first test is one chain:
 * its sums are counted from the state read at the start, so each stage relies on the purchases
 * before it. The second leaves the page while a purchase is under way.
 */
import type { Locator } from '@playwright/test';
import { expect, openFromMenu, openTab, shown, signIn, test } from './sandbox';

const hour = 3_600_000;

test('a running parking ticket grows by an hour, once for each yes', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const { userName } = account;
  // Reads the back end's own record, not the page, so a payment that the app doesn't know of shows
  // up too.
  const walletAndEnd = async () => {
    const { wallets, tickets } = (await sandbox.state(account)).accounts[0];
    return { balance: wallets[0].balance, end: Date.parse(tickets[0].expiryTime) };
  };

  await signIn(page, account);
  await page.goto('/client/style/plates');
  const card = page.locator('app-vehicle').filter({ hasText: '48213' });
  const extend = card.getByRole('button', { name: 'Extend Ticket' });
  const question = page.getByText('extend Standard Parking for this vehicle by 1 Hour');
  // The tags are part of the text sought: markup in a message has to appear as plain letters.
  const freeParking = page.getByText('<b>Parking is free of charge now.</b>');
  const receipt = page.getByText('Your ticket extended successfully');
  const before = await walletAndEnd();
  // Finds the alert by its message, as more than one may be open, and waits for it to go, so the
  // next step can't meet the old one.
  const answer = async (message: Locator, name: string) => {
    const alert = page.locator('ion-alert').filter({ has: message });
    await alert.getByRole('button', { name, exact: true }).click();
    await expect(message).toBeHidden();
  };

  // Two quick taps ask once; then a No to the free parking buys nothing, and a Yes buys.
  await sandbox.post('accounts/switches', { userName, freeParkingQuestions: 1 });
  await extend.dblclick();
  await expect(question).toHaveCount(1);
  await answer(question, 'Yes');
  await answer(freeParking, 'No');
  await extend.click();
  await answer(question, 'Yes');
  await expect(freeParking).toBeVisible();
  expect(await walletAndEnd()).toEqual(before);
  await answer(freeParking, 'Yes');
  await answer(receipt, 'Ok');
  await expect(card.getByRole('timer')).toHaveText(/^1:\d\d:\d\d$/);
  // One hour costs 2. The two quick taps and the refused offer have left no trace in the sum.
  expect(await walletAndEnd()).toEqual({ balance: before.balance - 2, end: before.end + hour });

  // The answer gets lost, but not the purchase.
  const loseAnswer = (path: string, after = 0, times = 1) =>
    sandbox.post('faults', { path, kind: 'lose-answer', times, after, account: userName });
  await sandbox.post('accounts/switches', { userName, freeParkingQuestions: 0 });
  await loseAnswer('parkora/purchase-virtual-permit');
  await extend.click();
  await answer(question, 'Yes');
  await answer(receipt, 'Ok');
  await expect(card.getByRole('timer')).toHaveText(/^2:/);
  expect(await walletAndEnd()).toEqual({ balance: before.balance - 4, end: before.end + 2 * hour });

  // Nor can the tickets be read then, as they were before: the next tap finds out first, and a second hour needs a Yes.
  await loseAnswer('parkora/purchase-virtual-permit');
  // The first reading gets through and the next three are lost, so the app can't find out by
  // itself whether the purchase went through.
  await loseAnswer('parkora/get-virtual-permit-transactions', 1, 3);
  await extend.click();
  await answer(question, 'Yes');
  await answer(page.getByText('Payment not confirmed yet'), 'Ok');
  await extend.click();
  // This Cancel declines a further hour, while the receipt that follows is for the one already
  // bought.
  await answer(page.getByText('Your last payment has gone through by now.'), 'Cancel');
  await answer(receipt, 'Ok');
  await expect(card.getByRole('timer')).toHaveText(/^3:/);
  await expect(extend).toBeEnabled();
  // Three purchases in all, 3 times 2 and 3 hours; a blind second attempt would have made it 8 and
  // 4.
  expect(await walletAndEnd()).toEqual({ balance: before.balance - 6, end: before.end + 3 * hour });
});

test('whoever is back on the dashboard before a ticket has grown sees its new end and price there', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Parkora Tickets');
  // Four seconds keep the purchase open until the dashboard is on screen, so the new end has to
  // reach a page that was shown before it.
  await sandbox.post('faults', {
    path: 'parkora/purchase-virtual-permit',
    kind: 'slow',
    milliseconds: 4000,
    times: 1,
    account: account.userName,
  });
  await shown(page).getByRole('button', { name: 'Extend Ticket' }).first().click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await openTab(page, 'Home');
  const receipt = page.locator('ion-alert').filter({ hasText: 'Your ticket extended successfully' });
  await receipt.getByRole('button', { name: 'Ok' }).click();
  await expect(page.locator('app-vehicle').filter({ hasText: '48213' }).getByRole('timer')).toHaveText(/^1:/);
  // The 2 for the hour are off the dashboard's 520.5.
  await expect(shown(page)).toContainText('518.5');
});
