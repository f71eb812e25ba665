import { atGateway, expect, goTo, openFromMenu, shown, signIn, test } from './sandbox';

test('topping up a wallet, once with a window that is closed too early', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Wallets');
  const openTopUp = async () => {
    await page.getByRole('button', { name: 'More options: Weekend' }).click();
    await page.getByRole('button', { name: 'Top up', exact: true }).click();
  };
  await openTopUp();

  const amount = page.getByRole('textbox', { name: 'Amount' });
  const pay = page.getByRole('button', { name: 'Top up by Credit Card' });
  await amount.fill('10000.01');
  await expect(pay).toBeDisabled();
  await amount.fill('75.5');
  await pay.dblclick();
  await atGateway(page, 'Pay, and stay here');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(page.getByText('Wallet topped up successfully')).toBeVisible();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await expect(page.getByText('195.5 AED')).toBeVisible();

  await openTopUp();
  await amount.fill('75.5');
  await pay.click();
  await atGateway(page, 'Pay');
  await expect(page.getByText('Wallet topped up successfully')).toBeVisible();
  const { accounts, checkouts } = await sandbox.state(account);
  await expect(page.getByText(checkouts[0].reference, { exact: true })).toBeVisible();
  expect(checkouts.map(({ state }: { state: string }) => state)).toEqual(['paid', 'paid']);
  expect(accounts[0].wallets[3]).toMatchObject({ englishName: 'Weekend', balance: 271 });
});

test('a wallet that could not be read without a network shows when that is back', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const { accounts } = await sandbox.state(account);
  const setNetwork = (network: string) =>
    page.evaluate(settings => Object(window).device.set(settings), { network });
  await signIn(page, account);
  await setNetwork('off');
  await goTo(page, `/client/wallets/top-up/${accounts[0].wallets[0].code}`);
  await expect(page.getByText('Wallet information not available')).toBeVisible();
  await setNetwork('on');
  await expect(shown(page).getByText('Main wallet')).toBeVisible();
});

test('topping up somebody else’s wallet without signing in', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const { userName } = account;
  await signIn(page, account);
  await openFromMenu(page, 'Wallets');
  // Whoever chooses a name can't put anything into somebody else's app.
  const name = 'Work<a href="https://example.com/">Sign in again</a>';
  await page.getByRole('button', { name: 'More options: Work' }).click();
  await page.getByRole('button', { name: 'Rename' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill(name);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: `More options: ${name}` })).toBeVisible();

  await page.evaluate(() => localStorage.clear());
  await page.goto('/');
  await page.getByText('Public Services').click();
  await page.getByRole('button', { name: 'Start Service' }).click();

  const email = page.getByRole('textbox', { name: 'Email' });
  const challenge = page.getByRole('checkbox', { name: 'I am not a robot' });
  const next = page.getByRole('button', { name: 'Next' });
  await email.fill('nobody@wayl.test');
  await challenge.click();
  await next.click();
  await expect(page.getByText('No account was found.')).toBeVisible();
  await expect(challenge).not.toBeChecked();
  await email.fill(userName);
  await challenge.click();
  await next.click();
  await page.getByRole('button', { name: 'Skip' }).click();

  await page.locator('ion-select').click();
  await page.getByRole('radio', { name }).click();
  await expect(page.locator('ion-select .select-text')).toHaveText(name);
  await page.getByRole('button', { name: '100', exact: true }).click();
  await page.getByRole('button', { name: 'Top up by Credit Card' }).click();
  await atGateway(page, 'Pay');
  await expect(page.getByText('Wallet topped up successfully')).toBeVisible();

  // The browser under test shows no PDF: its new tab closes at once, sometimes unseen.
  await page.evaluate(() => {
    window.open = address => {
      document.title = String(address);
      return window;
    };
  });
  const report = page.waitForResponse(/topup-receipt-report/);
  await page.getByRole('button', { name: 'Download receipt' }).click();
  await expect(page).toHaveTitle(/^blob:/);
  expect(atob((await (await report).json()).data)).toContain('100.00 AED');
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page).toHaveURL(/\/public\/login/);
});
