import type { DevelopmentDevice } from '../src/app/device/browser/development-device';
import { expect, goTo, openFromMenu, openTab, sendSignIn, signIn, signInByForm, test } from './sandbox';

declare const device: DevelopmentDevice;

test('two users on one phone, one after the other', async ({ page, sandbox }) => {
  const [first, second] = [await sandbox.account(), await sandbox.account('empty')];
  const choose = async (entry: string) => {
    await page.getByRole('button', { name: 'Menu', exact: true }).click();
    await page.getByRole('button', { name: entry, exact: true }).click();
  };
  const owner = async () => {
    const id = await page.evaluate(() => JSON.parse(localStorage['device-token']));
    const { devices } = await sandbox.state();
    return devices
      .filter((known: { token: string }) => known.token === id)
      .map(({ account }: { account: string }) => account);
  };

  await signInByForm(page, first);
  await expect(page.getByText('Main wallet')).toBeVisible();
  await expect.poll(owner).toEqual([first.userName]);
  await choose('Rules & Regulations');
  await expect(page).toHaveURL('/client/rules-regulations');

  // Without a network nobody hears of the sign-out, but it works.
  await page.evaluate(() => device.set({ network: 'off' }));
  await choose('Logout');
  await expect(page).toHaveURL('/public/login');
  await page.evaluate(() => device.notify({ title: 'For the first user', Type: 'Fine' }));
  await page.evaluate(() => device.set({ network: 'on' }));

  await sendSignIn(page, second);
  await expect(page.getByText('There are no wallets')).toBeVisible();
  await expect(page.getByText('Main wallet')).toHaveCount(0);
  await expect(page.getByText('For the first user')).toHaveCount(0);
  await expect.poll(owner).toEqual([second.userName]);

  // The second shell works like the first one.
  await choose('Parkora Permits');
  await expect(page.getByText("You can't use this service due to invalid emirates id")).toBeVisible();
  await expect(page).toHaveURL('/client/home');
  await page.evaluate(() => device.notify({ title: 'One request was answered', Type: 'RequestStatus' }));
  await page.evaluate(() => device.notify({ title: 'Another one too', Type: 'Fine' }));
  await expect(page.getByText('You have new notification')).toHaveCount(1);
  await page.getByRole('button', { name: 'Show', exact: true }).click();
  await expect(page).toHaveURL('/client/requests');
  await openTab(page, 'Home');
  await expect(page).toHaveURL('/client/home');
  await page.evaluate(() => device.back());
  await expect(page.getByText('Are you sure you want to exit the application?')).toBeVisible();
});

test('a notification that starts the app leads past the dashboard', async ({ page, sandbox }) => {
  await signIn(page, await sandbox.account());
  await page.evaluate(() =>
    device.notify({ title: 'New fine', Type: 'Transaction', arrival: 'opens the app' }),
  );
  await expect(page).toHaveURL('/client/transactions');
  await page.waitForTimeout(1000);
  await expect(page).toHaveURL('/client/transactions');
});

test('a question goes with the user whose sign-in has ended', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Notifications');
  await expect(page.getByText('Your balance is low').first()).toBeVisible();
  await page.evaluate(() => device.notify({ title: 'For the first user', Type: 'Fine' }));
  await expect(page.getByText('For the first user')).toBeVisible();

  // A tapped notification lets the inbox load again although it is on screen.
  await sandbox.post('faults', { path: '*', kind: 'status', status: 403, account: account.userName });
  await page.evaluate(() => device.notify({ title: 'Tapped', arrival: 'tapped' }));
  await expect(page).toHaveURL('/public/login');
  await expect(page.getByText('For the first user')).toHaveCount(0);
});

test('a message makes room for the buttons of the next page', async ({ page, sandbox }) => {
  await signIn(page, await sandbox.account());
  await goTo(page, '/client/fines/fine/0');
  const message = page.locator('ion-toast .toast-wrapper');
  await expect(message).toBeVisible();
  // On a busy machine the next page takes longer to come than a message stays.
  await page.locator('ion-toast').evaluate(toast => Object.assign(toast, { dismiss: () => undefined }));
  await goTo(page, '/client/profile/change-password');
  const bar = page.locator('.action-bar:visible');
  await expect(bar).toBeVisible();
  await expect
    .poll(async () => {
      const [above, below] = [await message.boundingBox(), await bar.boundingBox()];
      return above!.y + above!.height <= below!.y;
    })
    .toBe(true);
});

test('screen readers find the app again after two overlays that close at once', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByText('Public Services')).toBeVisible();
  const isHidden = await page.evaluate(async () => {
    const open = async () => {
      const alert = document.createElement('ion-alert') as HTMLElement &
        Record<'present' | 'dismiss', () => Promise<unknown>>;
      alert.classList.add('overlay-hidden');
      document.querySelector('ion-app')?.append(alert);
      await customElements.whenDefined('ion-alert');
      await alert.present();
      return alert;
    };
    const alerts = [await open(), await open()];
    const hidden = () => !!document.querySelector('ion-router-outlet[aria-hidden]');
    const whileOpen = hidden();
    await Promise.all(alerts.map(alert => alert.dismiss()));
    await new Promise(resolve => setTimeout(resolve, 100));
    return [whileOpen, hidden()];
  });
  expect(isHidden).toEqual([true, false]);
});
