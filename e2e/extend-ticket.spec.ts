import { expect, signIn, test } from './sandbox';

test('a running parking ticket grows by an hour, once for each yes', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const { userName } = account;
  const walletAndEnd = async () => {
    const { wallets, tickets } = (await sandbox.state(account)).accounts[0];
    return { balance: wallets[0].balance, end: Date.parse(tickets[0].expiryTime) };
  };
  const hour = 3_600_000;
  await signIn(page, account);
  await page.goto('/client/style/plates');
  const card = page.locator('app-vehicle').filter({ hasText: '48213' });
  const extend = card.getByRole('button', { name: 'Extend Ticket' });
  const before = await walletAndEnd();

  await extend.click();
  await page.getByRole('button', { name: 'No' }).click();
  await extend.click();
  await expect(page.getByText('extend Standard Parking for this vehicle by 1 Hour')).toBeVisible();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Your ticket extended successfully')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(card.getByRole('timer')).toHaveText(/^1:\d\d:\d\d$/);
  const after = await walletAndEnd();
  expect(after).toEqual({ balance: before.balance - 2, end: before.end + hour });

  // The answer gets lost, but not the purchase.
  await sandbox.post('faults', {
    path: 'parkora/purchase-virtual-permit',
    kind: 'lose-answer',
    times: 1,
    account: userName,
  });
  await extend.click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Your ticket extended successfully')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await expect(card.getByRole('timer')).toHaveText(/^2:/);
  await expect(extend).toBeEnabled();
  expect(await walletAndEnd()).toEqual({ balance: before.balance - 4, end: before.end + 2 * hour });
});
