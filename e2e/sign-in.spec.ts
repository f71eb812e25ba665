import type { Page } from '@playwright/test';
import {
  type Account,
  atGateway,
  expect,
  fillSignIn,
  openFromMenu,
  type Sandbox,
  signInByForm,
  test,
  tryToSignIn,
  typeCode,
} from './sandbox';

const token = (page: Page) => page.evaluate(() => localStorage.getItem('auth-token'));

async function lastCode(sandbox: Sandbox, account: Account): Promise<string> {
  return (await sandbox.state(account)).codes[0].code;
}

test('completing an old account', async ({ page, sandbox }) => {
  await page.clock.install();
  const account = await sandbox.account('additionalData');
  await tryToSignIn(page, account);
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Shift+Escape');
  await expect(page.getByRole('dialog')).toBeHidden();

  const address = `new.${account.userName}`;
  await page.getByLabel('Email Address').fill(address);
  await page.getByRole('button', { name: 'Verify Your Email' }).click();
  await expect(page.getByText(address)).toBeVisible();
  await typeCode(page, '000000');
  await expect(page.getByText('The code is not correct.')).toBeVisible();
  await typeCode(page, await lastCode(sandbox, account));

  await page.getByRole('radio').nth(1).click();
  await page.getByRole('button', { name: 'Send OTP' }).click();
  await expect(page.getByText('Please check your mobile')).toBeVisible();
  const code = await lastCode(sandbox, account);
  const sendMobileOtp = { path: 'additional-information/send-mobile-otp', account: account.userName };
  await sandbox.post('faults', { ...sendMobileOtp, kind: 'refuse', message: 'Too many codes', times: 1 });
  await page.clock.fastForward(301_000);
  await page.getByRole('button', { name: 'Resend OTP' }).click();
  await expect(page.getByText('Too many codes')).toBeVisible();
  // The code that came before the refusal is still good.
  await page.locator('ion-input-otp:visible input').first().click();
  await typeCode(page, code);

  const password = 'Quiet+Road&7%';
  const fields = [page.getByLabel('New Password'), page.getByLabel('Confirm Password')];
  const reset = page.getByRole('button', { name: 'Reset Password' });
  for (const field of fields) await field.fill('quiet');
  await expect(reset).toBeDisabled();
  for (const field of fields) await field.fill(password);
  expect(await token(page)).toBeNull();
  await sandbox.post('faults', {
    path: 'login',
    account: account.userName,
    kind: 'refuse',
    message: 'Not now',
    times: 1,
  });
  await reset.click();
  await expect(page.getByText('Not now')).toBeVisible();
  // The new password holds by now: it can't be changed, and the back end would refuse it a second time.
  for (const field of fields) await expect(field).toBeDisabled();
  await reset.click();
  await expect(page.getByText('Registered successfully')).toBeVisible();
  await page.getByRole('button', { name: 'No' }).click();
  await expect(page).toHaveURL(/\/client\/home/);

  await page.evaluate(() => localStorage.removeItem('auth-token'));
  await tryToSignIn(page, account);
  await expect(page.getByText('The user name or the password is not correct.')).toBeVisible();
  await signInByForm(page, { ...account, password });
});

test('a code after the password, and a forgotten password', async ({ page, sandbox }) => {
  const account = await sandbox.account('secondFactor');
  await page.goto('/');
  await page.getByRole('button', { name: 'Use another login option' }).click();
  await page.getByRole('link', { name: 'Forgot your password?' }).click();
  const name = page.getByLabel('Email / Emirates Id / Traffic Number');
  const challenge = page.getByRole('checkbox', { name: 'I am not a robot' });
  const submit = page.getByRole('button', { name: 'Submit' });
  await name.fill('nobody@wayl.test');
  await challenge.click();
  await submit.click();
  await expect(page.getByText('The user name is not known.')).toBeVisible();
  await expect(submit).toBeDisabled();
  await name.fill(account.userName);
  await challenge.click();
  await submit.click();
  await expect(page.getByText('Reset password link has been sent')).toContainText('s*****@wayl.test');
  await page.keyboard.press('Shift+Escape');
  await expect(page).toHaveURL(/\/public\/login$/);

  await tryToSignIn(page, account);
  await expect(page.getByText('we have sent you an OTP')).toBeVisible();
  expect(await token(page)).toBeNull();
  await typeCode(page, '000000');
  await expect(page.getByText('The code is not correct.')).toBeVisible();
  // The code is spent by now: a further press repeats only what has failed.
  await page.route('**/is-application-under-maintenance', route => route.abort(), { times: 1 });
  await typeCode(page, await lastCode(sandbox, account));
  await expect(page.getByText('Unable to sign you in')).toBeVisible();
  // It had begun to fade for the signed-in area.
  await expect(page.locator('#verifyOTP')).toHaveCSS('opacity', '1');
  expect(await token(page)).toBeNull();
  await page.getByRole('button', { name: 'Verify', exact: true }).click();
  await expect(page).toHaveURL(/\/client\/home/);
});

test('the identity provider, by its page and by its app', async ({ page, context, sandbox }) => {
  const [account, other] = [await sandbox.account(), await sandbox.account('emailChange')];
  const signInAtProvider = page.getByRole('button', { name: 'Sign in with UAE Pass' });
  const provider = page.frameLocator('iframe');
  await page.goto('/');
  await signInAtProvider.click();
  await provider.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('Login proccess is cancelled')).toBeVisible();
  await signInAtProvider.click();
  await provider.getByRole('button', { name: 'return another state' }).click();
  await expect(page.getByText('Unable to sign you in')).toBeVisible();
  await signInAtProvider.click();
  await provider.getByRole('combobox').selectOption(other.userName);
  await provider.getByRole('button', { name: 'Allow', exact: true }).click();
  await expect(page).toHaveURL(/\/public\/register/);
  expect(await token(page)).toBeNull();

  await page.evaluate(() =>
    localStorage.setItem('development-device', JSON.stringify({ otherApps: 'installed' })),
  );
  await page.goto('/');
  const opened = context.waitForEvent('page');
  await signInAtProvider.click();
  const app = await opened;
  await app.getByRole('combobox').selectOption(account.userName);
  await app.getByRole('button', { name: 'Allow', exact: true }).click();
  await expect(page).toHaveURL(/\/client\/home/);
});

test('a second factor is given up, and somebody else tops up a wallet', async ({ page, sandbox }) => {
  const [former, account] = [await sandbox.account('secondFactor'), await sandbox.account()];
  await tryToSignIn(page, former);
  await expect(page.getByText('we have sent you an OTP')).toBeVisible();
  const slowly = { kind: 'slow', milliseconds: 5000, times: 1, account: former.userName };
  await sandbox.post('faults', { path: 'login', ...slowly });
  const asked = page.waitForRequest('**/login');
  await typeCode(page, await lastCode(sandbox, former));
  const request = await asked;
  await page.keyboard.press('Shift+Escape');
  await expect(page).toHaveURL(/\/public\/login$/);
  await fillSignIn(page, account);
  await expect(page).toHaveURL(/\/client\/home/);
  // The late answer, if anybody still waits for it.
  await request.response();

  await openFromMenu(page, 'Wallets');
  await page.getByRole('button', { name: 'More options: Weekend' }).click();
  await page.getByRole('button', { name: 'Top up', exact: true }).click();
  await page.getByRole('textbox', { name: 'Amount' }).fill('100');
  await page.getByRole('button', { name: 'Top up by Credit Card' }).click();
  await atGateway(page, 'Pay');
  await expect(page.getByText('Wallet topped up successfully')).toBeVisible();
  const [{ wallets }] = (await sandbox.state(account)).accounts;
  expect(wallets[3]).toMatchObject({ englishName: 'Weekend', balance: 220 });
});

test('a finger signs in by itself only where whoever it belongs to was the last one', async ({
  page,
  sandbox,
}) => {
  const [owner, guest] = [await sandbox.account(), await sandbox.account()];
  await page.addInitScript(() =>
    localStorage.setItem('development-device', JSON.stringify({ kind: 'android', biometrics: 'pass' })),
  );
  const user = () => page.evaluate(() => JSON.parse(localStorage.getItem('user-profile') ?? '{}').username);
  /** A new run of the app, after the end of the token. */
  const startAnew = async ({ userName: account }: Account) => {
    await page.evaluate(() => sessionStorage.clear());
    await sandbox.post('faults', { path: 'validate-token', kind: 'status', status: 401, times: 1, account });
    await page.goto('/');
  };
  await tryToSignIn(page, owner);
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page).toHaveURL(/\/client\/home/);
  await startAnew(owner);
  await expect(page).toHaveURL(/\/client\/home/);
  await expect(page.getByText('Your session has timed out')).toHaveCount(0);

  await openFromMenu(page, 'Logout');
  await page.getByRole('button', { name: 'Sign in with UAE Pass' }).click();
  const provider = page.frameLocator('iframe');
  await provider.getByRole('combobox').selectOption(guest.userName);
  await provider.getByRole('button', { name: 'Allow', exact: true }).click();
  await expect(page).toHaveURL(/\/client\/home/);
  expect(await user()).toBe(guest.userName);
  await startAnew(guest);
  await expect(page.getByText('Your session has timed out')).toBeVisible();
  await page.waitForLoadState('networkidle');
  expect(await user()).toBeUndefined();
});
