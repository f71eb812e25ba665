/*
 * Drives two checkouts from a style page through their mishaps, then asks the sandbox what was
 * really charged. The wallet payment meets a low balance and a lost answer, the card payment a
 * gateway window closed by hand. Both are started by a double click, which must not pay twice.
 */
import { atGateway, expect, signIn, test } from './sandbox';

test('a fine paid from a wallet whose answer is lost, and parking fines by a window closed too early', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  const open = async (what: string) => {
    await page.goto('/client/style/checkout');
    await page.getByRole('button', { name: what, exact: true }).click();
  };
  const pay = page.getByRole('button', { name: /^Pay \d/ });
  const result = page.locator('app-result-box');

  await open('fine by wallet');
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: /^Work/ }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Insufficient wallet balance');
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(pay).toBeDisabled();
  await page.locator('ion-select').click();
  await page.getByRole('radio', { name: /^Main wallet/ }).click();
  // Tied to this account and to one call, so the fault can't hit another test's payment.
  const fault = { path: 'pay-fine-by-wallet', kind: 'lose-answer', times: 1, account: account.userName };
  await sandbox.post('faults', fault);
  await pay.dblclick();
  await expect(result).toContainText('Reference');

  await open('parkra by card');
  await pay.dblclick();
  await atGateway(page, 'Pay, and stay here');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(result).toBeVisible();
  await page.goBack();
  await expect(pay).toBeHidden();

  const { accounts, checkouts } = await sandbox.state(account);
  expect(accounts[0].wallets[0].balance).toBe(245.5);
  // An array in toMatchObject must also agree in length, so this proves that the double click made
  // one checkout.
  expect(checkouts).toMatchObject([{ state: 'paid', purchase: { amount: 250.75 } }]);
});
