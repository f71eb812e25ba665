import type { Page } from '@playwright/test';
import { expect, pick, signInByForm, test, tryToSignIn, typeCode } from './sandbox';

const password = 'Quiet+Road&7%';
const alwaysRight = '123456';

async function sendAddress(page: Page, address: string): Promise<void> {
  await page.getByLabel('Email Address').fill(address);
  await page.getByRole('checkbox', { name: 'I am not a robot' }).check();
  await page.getByRole('button', { name: 'Verify Your Email' }).click();
}

test('a new customer opens an account, although an answer is lost', async ({ page, sandbox }) => {
  // Seven pages.
  test.slow();
  const userName = `new.${Date.now()}@wayl.test`;
  await page.goto('/');
  await page.getByRole('button', { name: 'Use another login option' }).click();
  await page.getByRole('link', { name: 'Register Now' }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Shift+Escape');
  await sendAddress(page, userName);
  await typeCode(page, alwaysRight);

  const trafficNumber = page.getByRole('textbox', { name: 'Traffic Number' });
  await trafficNumber.fill('3344556677');
  await pick(page, 'Traffic File Source', 'Dubai');
  // Too long for Dubai, which is for the back end to say.
  await expect(page.getByRole('button', { name: 'Next' })).toBeEnabled();
  await pick(page, 'Traffic File Source', 'Sharjah');
  await trafficNumber.press('Enter');
  await expect(page.getByRole('radio')).toHaveCount(2);
  // The department keeps the file under another number, which is nothing to show here.
  await page.keyboard.press('Shift+Escape');
  await expect(trafficNumber).toHaveValue('3344556677');
  await page.getByRole('button', { name: 'Next' }).click();
  // By its name: the page before, which is just leaving, has radio buttons too.
  await page.getByRole('radio', { name: '05' }).first().click();
  await page.getByRole('button', { name: 'Send OTP' }).click();
  await expect(page.getByText('Please check your mobile')).toBeVisible();
  await typeCode(page, alwaysRight);

  await page.locator('app-password-rules').getByLabel('Password', { exact: true }).fill(password);
  await page.getByLabel('Confirm Password').fill(password);
  const register = page.getByRole('button', { name: 'Register', exact: true });
  await expect(register).toBeDisabled();
  await page.getByRole('checkbox', { name: "I don't have Emirates ID" }).click();
  await page.getByLabel('Emirates ID', { exact: true }).fill('784-1990-7777777-3');
  await register.click();
  await page.getByRole('button', { name: 'Ok' }).click();
  await page.getByRole('checkbox', { name: 'I agree to the' }).click();
  await page.route(
    '**/register',
    async route => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await register.click();
  await expect(page.getByText('An error occurred')).toBeVisible();
  await register.click();
  await expect(page.getByText('Registered successfully')).toBeVisible();
  await page.getByRole('button', { name: 'No' }).click();
  await expect(page).toHaveURL(/\/client\/home/);

  const [{ profile }] = (await sandbox.state({ userName, password })).accounts;
  expect(profile).toMatchObject({
    trafficFiles: [{ trafficNumber: '3344556677', lookupTrafficNumberEmirateCode: 'SHARJAH' }],
    userProfile: { identityNumber: '784199077777773', dateOfBirth: '1990-02-28T00:00:00Z' },
  });
  await page.evaluate(() => localStorage.removeItem('auth-token'));
  await signInByForm(page, { userName, password });
});

test('an account whose address must change takes a new one', async ({ page, sandbox }) => {
  const account = await sandbox.account('emailChange');
  await tryToSignIn(page, account);
  await expect(page.getByLabel('Email Address')).toHaveValue(account.userName);
  await sendAddress(page, account.userName);
  await expect(page.getByText('This email has already been registered')).toBeVisible();

  const userName = `new.${account.userName}`;
  await sendAddress(page, userName);
  await sandbox.post('faults', {
    path: 'login',
    account: userName,
    kind: 'refuse',
    message: 'Not now',
    times: 1,
  });
  await typeCode(page, alwaysRight);
  await expect(page.getByText('Not now')).toBeVisible();
  // The code was right and is spent: only the sign-in is tried again.
  const maintenance = { path: 'is-application-under-maintenance', kind: 'status', status: 400, times: 1 };
  await sandbox.post('faults', { ...maintenance, account: userName });
  await page.getByRole('button', { name: 'Verify', exact: true }).click();
  await expect(page.getByText('Unable to sign you in')).toBeVisible();
  await page.getByRole('button', { name: 'Verify', exact: true }).click();
  await expect(page).toHaveURL(/\/client\/home/);
});
