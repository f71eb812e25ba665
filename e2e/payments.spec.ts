import type { Page } from '@playwright/test';
import { type Account, atGateway, expect, openFromMenu, signIn, test } from './sandbox';

async function openTopUp(page: Page, account: Account): Promise<void> {
  await signIn(page, account);
  await openFromMenu(page, 'Wallets');
  await page.getByRole('button', { name: 'More options: Weekend' }).click();
  await page.getByRole('button', { name: 'Top up', exact: true }).click();
}

test('a payment that shows late is asked about before it could be made twice', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await sandbox.post('accounts/switches', { userName: account.userName, paidShowsAfterSeconds: 3600 });
  await openTopUp(page, account);
  await page.getByRole('button', { name: '100', exact: true }).click();
  const pay = page.getByRole('button', { name: 'Top up by Credit Card' });
  await pay.click();
  await atGateway(page, 'Pay, and stay here');
  const look = { path: 'search-financial-transactions', account: account.userName };
  await sandbox.post('faults', { ...look, kind: 'status', status: 500, times: 1 });
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  const message = page.getByRole('alertdialog', { name: 'Payment not confirmed yet' });
  await expect(message).toBeVisible();
  // One that says "try again" would contradict it.
  await expect(page.locator('ion-toast')).toHaveCount(0, { timeout: 1 });
  await message.getByRole('button', { name: 'Ok' }).click();

  await pay.click();
  const question = page.getByRole('alertdialog', { name: 'Pay again?' });
  await expect(question).toContainText('may have gone through');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByRole('textbox', { name: 'Amount' })).toBeEditable();
  const { checkouts } = await sandbox.state(account);
  expect(checkouts.map(({ state }: { state: string }) => state)).toEqual(['paid']);
});

test('a payment that is given up before the gateway shows costs nothing', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await openTopUp(page, account);
  await page.getByRole('button', { name: '50', exact: true }).click();
  await sandbox.post('faults', {
    path: 'top-up',
    kind: 'slow',
    milliseconds: 3000,
    account: account.userName,
  });
  const pay = page.getByRole('button', { name: 'Top up by Credit Card' });
  await pay.click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  await expect(pay).toBeEnabled();
  await page.waitForTimeout(4000);
  await expect(page.locator('iframe[title="Web page"]')).toHaveCount(0);
});
