/*
 * Pays fines from the list to the result and back, with wallet and card, while answers get lost, a
 * window is closed early and a card is refused. The small helpers look on the page in front, since
 * Ionic keeps those behind it in the document. Each test ends with the sandbox's own record, which
 * shows whether double clicks or lost answers led to a second charge.
 */
import type { Page } from '@playwright/test';
import { atGateway, expect, openTab, pick, signIn, test } from './sandbox';

const shown = (page: Page) => page.locator('.ion-page:not(.ion-page-hidden)').last();
/**
 * Gives a locator and presses nothing by itself; callers click it or put an expectation on it.
 */
const press = (page: Page, name: string | RegExp) => shown(page).getByRole('button', { name }).last();
/**
 * Counts checkboxes from 0, not cards. The two numbers agree as long as no earlier card lacks a
 * checkbox.
 */
const tick = (page: Page, place: number) =>
  page.locator('app-fine-card-item ion-checkbox').nth(place).click();
const result = (page: Page) => page.locator('app-result-box');

async function openFines(page: Page, service: 'Wayl' | 'Parkora'): Promise<void> {
  await openTab(page, 'Fines');
  await shown(page)
    .locator('ion-segment-button')
    .filter({ has: page.getByAltText(service) })
    .click();
}

test('two toll fines from a wallet whose answer is lost', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFines(page, 'Wayl');
  const cards = page.locator('app-fine-card-item');
  await tick(page, 0);
  await tick(page, 4);
  await press(page, 'Pay Fines').click();
  await expect(page.locator('#amount')).toContainText(/150\.5\s+112\.85 AED/);

  await page.goBack();
  // The ticks must survive the way back, as the next press pays for them without ticking anew.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await press(page, 'Pay Fines').click();
  await press(page, 'Pay By Wallet').click();
  await page.locator('ion-select').filter({ visible: true }).click();
  await page.getByRole('radio', { name: /^Main wallet/ }).click();
  // Shared by both faults: each strikes once, and for this account alone.
  const fault = { times: 1, account: account.userName };
  // A price that can't be read anew is no payment that nobody knows of.
  await sandbox.post('faults', { ...fault, path: 'search-fines', kind: 'status', status: 502 });
  await press(page, /^Pay \d/).click();
  await expect(page.getByText('An error occurred, please try again')).toBeVisible();
  await sandbox.post('faults', { ...fault, path: 'pay-fine-by-wallet', kind: 'lose-answer' });
  await press(page, /^Pay \d/).dblclick();
  await expect(result(page)).toContainText('Fine paid successfully');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(shown(page).locator('.swiper-slide')).toHaveCount(2);

  await press(page, /^Back$/).click();
  await expect(cards.nth(0)).toContainText('Paid');
  await expect(cards.nth(4)).toContainText('Paid');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(0);
  const { accounts } = await sandbox.state(account);
  // 207.65 and the 112.85 charged make 320.5. A second charge would have left 94.8, and the
  // undiscounted 150.5 would have left 170.
  expect(accounts[0].wallets[0].balance).toBe(207.65);
});

test('parking fines by card: two in a window closed too early, one with a refused card', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFines(page, 'Parkora');
  await press(page, 'Filter').click();
  await pick(page, 'Status', 'All');
  // The search must wait until the filter shows the choice, or it could run with the old status.
  await expect(press(page, 'Status, All')).toBeVisible();
  await press(page, 'Search').click();
  await tick(page, 0);
  await tick(page, 1);
  await press(page, 'Pay Fines').click();
  await press(page, 'Pay By Credit Card').click();
  await press(page, /^Pay \d/).dblclick();
  await atGateway(page, 'Pay, and stay here');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(result(page)).toContainText('Fine paid successfully');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  await press(page, /^Back$/).click();
  await expect(page.locator('app-fine-card-item').nth(1)).toContainText('Paid');
  // With the paid fines no longer ticked, there is nothing left to pay together.
  await expect(press(page, 'Pay Fines')).toBeHidden();

  // The list opens this payment at the address of a toll fine.
  await shown(page).locator('app-fine-card-item:has(ion-checkbox)').first().locator('ion-button').click();
  await page.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(press(page, 'Pay By Wallet')).toBeHidden();
  await press(page, 'Pay By Credit Card').dblclick();
  await atGateway(page, 'Refuse the card');
  await expect(result(page)).toContainText('Fine payment failed');
  await expect(shown(page)).toContainText('Parkora Fine Number');
  await press(page, /^Back$/).click();
  // A refusal must leave the way open for another attempt.
  await expect(press(page, 'Pay By Credit Card')).toBeEnabled();

  const { checkouts } = await sandbox.state(account);
  // The newest comes first, so the refused card precedes the earlier payment. As the length must
  // agree too, two double clicks made two checkouts and not four.
  expect(checkouts).toMatchObject([{ state: 'refused' }, { state: 'paid', purchase: { amount: 250.75 } }]);
});
