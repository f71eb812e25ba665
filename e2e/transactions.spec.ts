import { atGateway, expect, openFromMenu, signIn, test } from './sandbox';

test('unpaid crossings are paid by topping up their wallet', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Traffic Toll');
  await expect(page.getByRole('tab', { name: 'Unpaid (17)' })).toBeVisible();
  // How many of the paid ones fall into the last month depends on the hour.
  const paid = page.locator('ion-segment-button', { hasText: /^\s*Paid \(\d+\)\s*$/ });
  const paidBefore = Number((await paid.innerText()).match(/\d+/));
  await page.locator('ion-segment-button', { hasText: 'Unpaid' }).click();

  const crossing = page.locator('app-unpaid-transactions app-transaction-row', { hasText: '7719' }).first();
  await crossing.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Top up Wallet' }).click();
  await expect(page.getByText('Family and household vehicles')).toBeVisible();
  await page.getByRole('button', { name: '100', exact: true }).click();
  await page.getByRole('button', { name: 'Top up by Credit Card' }).click();
  await atGateway(page, 'Pay');
  await expect(page.getByText('Wallet topped up successfully')).toBeVisible();

  const owedBy = async () => {
    const { accounts } = await sandbox.state(account);
    const { passages, wallets } = accounts[0];
    return passages.filter(
      (passage: { isPaid: boolean; walletToken: string }) =>
        !passage.isPaid && passage.walletToken === wallets[1].token,
    ).length;
  };
  await expect.poll(owedBy).toBe(0);
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page).toHaveURL(/\/client\/transactions$/);
  await expect(page.getByRole('tab', { name: 'Unpaid (10)' })).toBeVisible();
  await expect(paid).toHaveText(`Paid (${paidBefore + 7})`);
});

test('what no wallet owes shows crossing by crossing', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const nobodyOwes = { isSuccess: true, data: [] };
  await sandbox.post('faults', {
    path: 'wallets-unpaid-details',
    kind: 'reply',
    reply: nobodyOwes,
    account: account.userName,
  });
  await signIn(page, account);
  await page.getByRole('button', { name: 'Pay: Toll Unpaid Fees' }).click();
  await expect(page.getByRole('tab', { name: 'Unpaid (17)' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.locator('app-unpaid-transactions app-transaction-row').first()).toBeVisible();
});
