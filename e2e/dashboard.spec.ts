/*
 * Checks the dashboard against a back end that is slow, refuses, fails or changes its data unseen,
 * and against an app that is paused and resumed. Faults are posted to the sandbox or requests are
 * held in the browser before the step they are meant for. Pausing, resuming and notifications go
 * through the page's global device object, within page.evaluate.
 */
import type { DevelopmentDevice } from '../src/app/device/browser/development-device';
import { expect, holdBack, openTab, shown, signIn, signInByForm, test } from './sandbox';

/**
 * Exists in the page and not in the test process, so it can be used just in functions that are
 * handed to the browser.
 */
declare const device: DevelopmentDevice;

test('what had not arrived when the user left arrives later, and nothing is asked for twice', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  // Two seconds leave time to change tabs while the wallets are still on their way.
  const slowly = { kind: 'slow', milliseconds: 2000, times: 1, account: account.userName };
  await sandbox.post('faults', { path: 'wallets', ...slowly });
  await signIn(page, account);
  await expect(page.getByText('Toll Unpaid Fees')).toBeVisible();
  await openTab(page, 'Vehicles');
  // What this page's tab was still waiting for would be asked for again.
  await expect(shown(page).getByText('You have unregistered vehicles')).toBeVisible();
  await openTab(page, 'Home');
  await expect(page.getByText('Main wallet')).toBeVisible();
  await expect(page.getByText('There are no wallets')).toHaveCount(0);
  await page.waitForLoadState('networkidle');

  // Listening begins after the network has gone idle, so the list holds what the later tab changes
  // ask for and nothing of the first load.
  const calls: string[] = [];
  page.on('request', request => request.url().includes('/mobile/') && calls.push(request.url()));
  await openTab(page, 'Vehicles');
  await expect(page).toHaveURL('/client/vehicles');
  await openTab(page, 'Home');
  await expect(page.getByText('Main wallet')).toBeVisible();
  // An entry that leads to the page on screen doesn't change the way back to it.
  await page.locator('app-home').getByRole('button', { name: 'Menu' }).click();
  await page.locator('ion-menu').getByRole('button', { name: 'Home', exact: true }).click();
  await page.getByRole('button', { name: 'Add Vehicle' }).click();
  await expect(page).toHaveURL('/client/home/vehicles/traffic-number');
  await page.keyboard.press('Shift+Escape');
  await expect(page.getByText('Main wallet')).toBeVisible();
  // A needless request might start late; without this pause the list could be compared before it
  // came.
  await page.waitForTimeout(500);
  // A traffic file needs its emirate.
  expect(calls.map(url => url.split('/').pop())).toEqual(['lookup-items-by-lookup-code?lookupCode=EMIRATES']);
});

test('a wallet is disabled from its row, unless the back end refuses', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const topUp = page.locator('.wallet').filter({ hasText: 'Work' }).getByRole('button', { name: 'Top Up' });
  // Waits for the action sheet to go, so that it doesn't cover what is tapped next.
  const disable = async () => {
    await page.getByRole('button', { name: 'More options: Work' }).click();
    await page.getByRole('button', { name: 'Disable' }).click();
    await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  };
  // Meant for one call: the first attempt is refused and leaves the wallet usable, the second goes
  // through.
  const refusal = { path: 'wallets-edit', kind: 'refuse', message: 'Not today.', times: 1 };
  await sandbox.post('faults', { ...refusal, account: account.userName });
  await signIn(page, account);
  await expect(page.getByText('520.5')).toBeVisible();

  await disable();
  await expect(page.getByText('Not today.')).toBeVisible();
  await expect(topUp).toBeEnabled();

  await disable();
  await expect(page.getByText('Wallet disabled')).toBeVisible();
  await expect(topUp).toBeDisabled();
  await openTab(page, 'Fines');
  await openTab(page, 'Home');
  // The 520.5 seen at the start has become 519.25, which is 1.25 less without the disabled wallet.
  await expect(page.getByText('519.25')).toBeVisible();
  // Its place is for an active one by now.
  await expect(page.locator('.wallet .name')).toHaveText([/Main/, /Family/, /Weekend/]);
});

test('sections that could not be read move no button', async ({ page, sandbox }) => {
  await signIn(page, await sandbox.account());
  // Keeps the promise's resolve at hand, so the three requests hang until the places have been
  // measured and then fail together.
  let fail = () => {};
  const failing = new Promise<void>(resolve => (fail = resolve));
  await page.route(/\/(wallets|search-vehicles|unpaid-transactions\/total)$/, async route => {
    await failing;
    await route.abort();
  });
  await page.reload();
  const buttons = page.getByRole('button', { name: /Add Vehicle|Residential Permit|Limited Term Permit/ });
  const places = () =>
    buttons.evaluateAll(all => all.map(button => Math.round(button.getBoundingClientRect().y)));
  await expect(buttons).toHaveCount(3);
  // A font that arrives later could shift the buttons and be mistaken for the failure's doing.
  await page.evaluate(() => document.fonts.ready);
  const before = await places();
  fail();
  // Three notices mean that each held request has failed and been shown; measuring earlier would
  // prove nothing.
  await expect(page.getByText('Not available right now')).toHaveCount(3);
  expect(await places()).toEqual(before);
});

test('whoever takes the phone out of the pocket in the morning sees the balance of today', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await expect(page.getByText('Main wallet')).toBeVisible();
  const [{ code }] = (await sandbox.state(account)).accounts[0].wallets;
  await sandbox.post('accounts/balance', { userName: account.userName, code, balance: 777 });
  // The clock leaps 8 hours, or 28,800,000 ms, between pause and resume, so the app finds a long
  // absence. The old now is kept under its own name, as the new one would otherwise call itself
  // without end.
  await page.evaluate(() => {
    device.pause();
    const { now } = Date;
    Date.now = () => now() + 8 * 3_600_000;
    device.resume();
  });
  await expect(page.getByText('777 AED').first()).toBeVisible();
});

const comeBack = () => {
  device.pause();
  device.resume();
};

test('a return to the iPhone restarts the app, but not while a notification is looked up', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await page.addInitScript(() => localStorage.setItem('development-device', '{"kind":"ios"}'));
  await signIn(page, account);
  await expect(page.getByText('Main wallet')).toBeVisible();
  const [{ fines }] = (await sandbox.state(account)).accounts;
  // Returns the function that lets the lookup go on, which is called below as find.
  const find = await holdBack(page, 'fine-by-id*');
  await page.evaluate(Id => {
    device.pause();
    device.resume();
    // At once, as on a phone: with the next call it might come after the restart.
    device.notify({ title: 'A fine', Type: 'Fine', Id, arrival: 'tapped' });
  }, fines[0].id);
  // With the lookup still held, a wrong restart gets a second to happen and would lose the
  // notification's page.
  await page.waitForTimeout(1000);
  find();
  await expect(page).toHaveURL(`/client/fines/fine/${fines[0].id}/notification`);

  await openTab(page, 'Home');
  await expect(page).toHaveURL('/client/home');
  // The wait is set up before the return, or a quick load could be over before anyone listened.
  const restart = page.waitForEvent('load');
  await page.evaluate(comeBack);
  await restart;
});

test('a return to the iPhone takes away neither unread news nor a form in another tab', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await sandbox.post('accounts/switches', { userName: account.userName, popups: true });
  await page.addInitScript(() =>
    localStorage.setItem('development-device', '{"kind":"ios","biometrics":"none"}'),
  );
  await signInByForm(page, account);
  const news = page.getByRole('dialog', { name: 'Announcements' });
  await expect(news).toBeVisible();
  /** In place of the restart. */
  const returnAndStay = async () => {
    // The wallets being read again shows that the app has dealt with the return; checking sooner
    // could pass before anything had happened.
    const readAnew = page.waitForResponse('**/wallets');
    await page.evaluate(comeBack);
    await readAnew;
  };
  await returnAndStay();
  // Closing the dialog doubles as the proof that it outlived the return.
  await news.getByRole('button', { name: 'Close' }).click();

  await openTab(page, 'Requests');
  await page.locator('ion-segment-button').filter({ hasText: 'Complaints' }).click();
  await shown(page).getByRole('button', { name: 'Add', exact: true }).click();
  const description = shown(page).getByLabel('Description');
  await description.fill('I was charged twice.');
  await openTab(page, 'Home');
  await expect(page.locator('#submitLoad')).toBeHidden();
  await returnAndStay();
  await openTab(page, 'Requests');
  await expect(description).toHaveValue('I was charged twice.');
});
