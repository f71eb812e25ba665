import type { Page } from '@playwright/test';
import { develop, takePhoto } from './phone/photo';
import {
  expect,
  holdBack,
  openFromMenu,
  shown,
  signIn,
  signInByForm,
  test,
  tryToSignIn,
  typeCode,
} from './sandbox';

const chooser = (page: Page, field: string) => page.getByRole('button', { name: field });

async function choose(page: Page, field: string, choice: string): Promise<void> {
  // Its button lies below what it shows.
  await page
    .locator('ion-select')
    .filter({ has: chooser(page, field) })
    .click();
  await page.locator('ion-action-sheet').getByText(choice).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
}

async function openProfile(page: Page, tab: string): Promise<void> {
  await page.locator('app-home').getByRole('button', { name: 'Profile' }).click();
  await page.locator('ion-segment-button').filter({ hasText: tab }).click();
}

test('a traffic file is added from the menu, though the answer is lost', async ({ page, sandbox }) => {
  const account = await sandbox.account('empty');
  const number = page.getByLabel('Traffic Number');
  const next = page.getByRole('button', { name: 'Next' });
  await signIn(page, account);
  await openFromMenu(page, 'Traffic Files');
  await number.fill('1234567890');
  await choose(page, 'Traffic File Source', 'Dubai');
  await expect(next).toBeDisabled();
  await number.fill('66778899');
  await next.click();
  await expect(page.getByText('No mobile number is known')).toBeVisible();
  await number.fill('44556677');
  const letGo = await holdBack(page, 'add-traffic-profile/send-otp');
  await next.click();
  await shown(page).getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Traffic Files' }).click();
  await expect(number).toHaveValue('');
  letGo();
  await choose(page, 'Traffic File Source', 'Dubai');
  await number.fill('٤٤٥٥٦٦٧٧');
  await number.press('Enter');
  await expect(page.getByText('05*****567')).toBeVisible();
  await expect(page.locator('ion-input-otp input').first()).toBeFocused();
  const verify = { path: 'add-traffic-profile/verify-otp', account: account.userName };
  await sandbox.post('faults', { ...verify, kind: 'lose-answer', times: 1 });
  await page.keyboard.type('123456', { delay: 20 });
  await expect(page.getByText('Additional traffic number added successfully')).toBeVisible();
  await expect(page.locator('app-home').getByText('21480')).toBeVisible();

  await openFromMenu(page, 'Fines');
  await shown(page).getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Traffic Files' }).click();
  await expect(number).toHaveValue('');
  await choose(page, 'Traffic File Source', 'Dubai');
  await number.fill('77889900');
  await next.click();
  await expect(page.getByText('A request for this traffic file exists already.')).toBeVisible();
  await expect(page).toHaveURL('/client/fines');
});

test('what could not be saved is not shown, and no failed change of the password tells it', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const fault = (path: string, kind: string, more = {}) =>
    sandbox.post('faults', { path, kind, times: 1, account: account.userName, ...more });
  await signIn(page, account);
  await openProfile(page, 'Settings');
  await fault('update-profile', 'refuse', { message: 'Not today.' });
  await choose(page, 'Secondary Authentication', 'SMS');
  await expect(page.getByText('Not today.')).toBeVisible();
  await expect(chooser(page, 'Secondary Authentication')).toHaveAccessibleName(/None/);

  const password = 'Quiet+Road&7%';
  const change = shown(page).getByRole('button', { name: 'Change Password' });
  await change.click();
  await page.getByLabel('Current Password').fill(account.password);
  await page.getByLabel('New Password').fill(password);
  await page.getByLabel('Confirm Password').fill(password);
  await fault('update-password', 'status', { status: 500 });
  await change.click();
  await expect(page.getByText('An error occurred')).toBeVisible();
  await expect(page.getByLabel('New Password')).toHaveValue(password);
  await fault('update-password', 'lose-answer');
  await change.click();
  await expect(page.getByText('Password has been changed successfully')).toBeVisible();
  await expect(page).toHaveURL('/client/profile');
  await expect.poll(async () => (await sandbox.state(account)).errorLog.length).toBeGreaterThanOrEqual(2);
  const log = JSON.stringify((await sandbox.state(account)).errorLog);
  expect([log.includes('Quiet'), log.includes(account.password)]).toEqual([false, false]);

  await page.evaluate(() => localStorage.removeItem('auth-token'));
  await signInByForm(page, { ...account, password });
});

test('whoever has no money here gets a picture and another number, and an account that can be closed', async ({
  browser,
  page,
  sandbox,
}) => {
  const account = await sandbox.account('empty');
  const stored = async () => (await sandbox.state(account)).accounts[0];
  const [, number] = (await stored()).profile.additionalMobileNumbers;
  const yes = page.getByRole('button', { name: 'Yes' });
  await signIn(page, account);
  await openProfile(page, 'Profile');
  await page.getByRole('button', { name: 'Picture' }).click();
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Load From Gallery' }).click();
  const photo = await takePhoto(browser);
  await (await choosing).setFiles({ name: 'me.jpg', mimeType: 'image/jpeg', buffer: photo });
  await expect(page.getByText('Profile picture uploaded successfully.')).toBeVisible();
  // It comes with each profile: on a slow line a large one would hold up everything else.
  const face = Buffer.from((await stored()).profile.profileImage, 'base64');
  expect(await develop(browser, face)).toEqual({ width: 346, above: 'red', below: 'blue' });

  await page.getByRole('button', { name: `Primary Mobile Number: ${number}` }).click();
  await yes.click();
  await expect(page.getByText('Primary number successfully changed.')).toBeVisible();

  await shown(page).getByRole('button', { name: 'Add', exact: true }).click();
  await expect(page.getByLabel('Phone Number')).toBeFocused();
  await page.keyboard.insertText('+971 50 123 4567');
  await page.keyboard.press('Enter');
  await typeCode(page, '123456');
  await yes.click();
  await expect.poll(async () => (await stored()).profile.mobileNumber).toBe('00971501234567');

  await page.locator('ion-segment-button').filter({ hasText: 'Settings' }).click();
  await page.getByRole('button', { name: 'Close Account' }).click();
  await page.getByLabel('Reason').fill('I am leaving.');
  await page.getByRole('button', { name: 'Submit' }).click();
  await yes.click();
  await expect(page).toHaveURL('/public/login');
  expect((await stored()).isClosed).toBe(true);
});

test('an account is closed: its money has a way out, and its phone is forgotten first', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const submit = page.getByRole('button', { name: 'Submit' });
  await signIn(page, account);
  await openProfile(page, 'Settings');
  const wallets = { path: 'wallets', kind: 'refuse', message: 'Not now.', times: 1 };
  await sandbox.post('faults', { ...wallets, account: account.userName });
  await page.getByRole('button', { name: 'Close Account' }).click();
  await page.getByLabel('Reason').fill('I am leaving.');
  await expect(page.getByText('Not now.')).toBeVisible();
  await expect(submit).toBeDisabled();
  await page.keyboard.press('Shift+Escape');
  await expect(submit).toHaveCount(0);
  await page.getByRole('button', { name: 'Close Account' }).click();
  await expect(page.getByText('1470.5')).toBeVisible();
  await page.getByLabel('Reason').fill('I am leaving.');
  await choose(page, 'Bank', 'Palm National Bank');
  await page.getByLabel('IBAN').fill('AE07 0331 2345 6789 0123 457');
  await expect(submit).toBeDisabled();
  await page.getByLabel('IBAN').fill('AE07 0331 2345 6789 0123 456');
  await submit.click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page).toHaveURL('/public/login');

  await expect
    .poll(async () =>
      (await sandbox.state(account)).calls
        .slice(0, 3)
        .map(({ path, status }: { path: string; status: number }) => `${path} ${status}`),
    )
    .toEqual(['logout 200', 'delete-device 200', 'owner-close-account/close-account 200']);
  await tryToSignIn(page, account);
  await expect(page.getByText('This account has been closed.')).toBeVisible();
});
