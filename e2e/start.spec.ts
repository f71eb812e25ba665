import type { DevelopmentDevice } from '../src/app/device/browser/development-device';
import { expect, signIn, signInByForm, test, tryToSignIn } from './sandbox';

declare const device: DevelopmentDevice;

test('signing in, staying signed in, speaking Arabic, signing out', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await tryToSignIn(page, { ...account, password: 'not the password' });
  await expect(page.getByText('The user name or the password is not correct.')).toBeVisible();

  await signInByForm(page, account);
  await page.reload();
  await expect(page).toHaveURL(/\/client\/home/);

  // The next start renews the token that has grown old meanwhile. A renewal that the reload cuts off would be lost.
  await page.waitForLoadState('networkidle');
  await sandbox.post('accounts/expire-tokens', account);
  await page.evaluate(() => localStorage.setItem('language', '"ar"'));
  await page.reload();
  await expect(page.locator('body')).toHaveClass(/rtl/);
  await expect(page.getByText('المحفظة الرئيسي')).toBeVisible();

  await page.locator('ion-menu-button:visible').click();
  await page.getByRole('button', { name: 'تسجيل الخروج' }).click();
  await expect(page).toHaveURL('/public/login');
  expect(await page.evaluate(() => localStorage.getItem('auth-token'))).toBeNull();

  const { errorLog } = await sandbox.state();
  expect(JSON.stringify(errorLog)).not.toContain(account.password);
  expect(JSON.stringify(errorLog)).not.toContain('not the password');
});

test('a start without an answer goes on when the back end is there again', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await page.route('**/TvrApp/**', route => route.abort());
  await page.reload();
  const told = page.getByText('You are lost your mobile internet connectivity');
  await expect(told).toBeVisible();
  const first = await told.elementHandle();
  await page.getByRole('button', { name: 'Refresh' }).click();
  await page.waitForFunction(alert => !alert?.isConnected, first);
  await expect(told).toBeVisible();
  await page.unroute('**/TvrApp/**');
  await page.evaluate(() => {
    device.pause();
    device.resume();
  });
  await expect(page.locator('app-home').getByRole('button', { name: 'Menu' }).first()).toBeVisible();
});

test('a session that the back end ends leaves nothing of the user on the screen', async ({
  page,
  sandbox,
}) => {
  await signIn(page, await sandbox.account());
  let endSession = () => {};
  const ended = new Promise<void>(resolve => (endSession = resolve));
  await page.route('**/search-fines', route => ended.then(() => route.fulfill({ status: 403 })));
  await page.reload();
  await page.getByRole('button', { name: 'More options: Main wallet' }).click();
  await expect(page.getByRole('button', { name: 'Rename' })).toBeVisible();
  endSession();
  await expect(page.getByText('Your session has timed out')).toBeVisible();
  await expect(page).toHaveURL(/public\/login/);
  await expect(page.getByRole('button', { name: 'Rename' })).toBeHidden();
  expect(await page.evaluate(() => localStorage.getItem('auth-token'))).toBeNull();
});
