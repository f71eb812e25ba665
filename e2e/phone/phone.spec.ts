/*
 * Plays whole journeys against the simulated phone: paying in the second window, signing in by
 * finger, being led on by notifications and coming back from another app by a link. The phone
 * fixture is already set up when a journey begins, and plug-ins are looked up at each call, so a
 * journey can replace one as long as it does so before the app calls it. Events go the other way
 * through phone.tell, in the order the journey gives them.
 */
import { expect, goTo, keepSignIn, openFromMenu, shown, signIn, tryToSignIn } from '../sandbox';
import type { Kind } from './bridge';
import { test } from './phone';

test('Android: a card payment', async ({ page, phone, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Wallets');
  await page.getByRole('button', { name: 'More options: Weekend' }).click();
  await page.getByRole('button', { name: 'Top up', exact: true }).click();
  await page.getByRole('button', { name: '100', exact: true }).click();
  await page.getByRole('button', { name: 'Top up by Credit Card' }).click();
  const gateway = await phone.browser.page();
  await gateway.getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Wallet topped up successfully')).toBeVisible();
  expect((await sandbox.state(account)).checkouts).toMatchObject([{ state: 'paid' }]);
});

test('Android: a finger signs in', async ({ page, phone, sandbox }) => {
  const prompts: object[] = [];
  phone.plugIns.BiometricAuthNative = {
    checkBiometry: () => ({
      isAvailable: true,
      code: '',
      reason: '',
      strongBiometryIsAvailable: true,
      strongCode: '',
      strongReason: '',
      biometryType: 3,
      biometryTypes: [3],
      deviceIsSecure: true,
    }),
    // void drops the count that push returns, so the plug-in answers with neither data nor error,
    // which the bridge passes on as success.
    internalAuthenticate: options => void prompts.push(options),
  };
  await tryToSignIn(page, await sandbox.account());
  await page.getByRole('button', { name: 'Yes' }).click();
  await expect(page).toHaveURL(/\/client\/home/);
  await openFromMenu(page, 'Logout');
  await page.getByRole('button', { name: 'Use another login option' }).click();
  await page.getByRole('button', { name: 'Sign in by fingerprint or face' }).click();
  await expect(page).toHaveURL(/\/client\/home/);
  // Without them the phone would ask in English.
  expect(prompts.at(-1)).toMatchObject({
    androidTitle: 'Sign in by fingerprint or face',
    cancelTitle: 'Cancel',
  });
});

/**
 * The type is wrapped in JSON text of its own, and on an iPhone that text is put into another JSON
 * text, so there it has to be parsed twice.
 */
const extras = (Type: string) => JSON.stringify({ Type });
const notifications: Record<Kind, (type: string) => object> = {
  android: type => ({ id: '0:17', data: { from: '42', 'google.ttl': 2419200, Extra: extras(type) } }),
  ios: type => ({
    id: 'A1',
    title: 'News',
    subtitle: '',
    body: '',
    badge: 1,
    data: { aps: { alert: { title: 'News' } }, data: JSON.stringify({ Extra: extras(type) }) },
  }),
};
for (const [kind, notification] of Object.entries(notifications)) {
  test.describe(kind, () => {
    test.use({ kind: kind as Kind });
    test('a notification starts the app, and another one is tapped while it runs', async ({
      page,
      phone,
      sandbox,
    }) => {
      const tap = (type: string) =>
        phone.tell('PushNotifications', 'pushNotificationActionPerformed', {
          actionId: 'tap',
          notification: notification(type),
        });
      await keepSignIn(page, await sandbox.account());
      // Nobody listens before the app is loaded, so Phone keeps this event and hands it over when
      // the listener is added. The later tap, 'Fine', finds that listener and is sent at once.
      tap('Transaction');
      await page.goto('/');
      // The app comes at the machine's own pace, and only then the notification leads on.
      await page.waitForURL(/\/client\//);
      await expect(page).toHaveURL(/\/client\/transactions/);
      phone.tell('App', 'pause');
      tap('Fine');
      phone.tell('App', 'resume');
      await expect(page).toHaveURL(/\/client\/fines/);
    });
  });
}

test.describe('iPhone', () => {
  test.use({ kind: 'ios' });

  test('a payment that was given up doesn’t come back in the next one', async ({ page, phone, sandbox }) => {
    const account = await sandbox.account();
    await signIn(page, account);
    const { accounts } = await sandbox.state(account);
    const topUp = async (wallet: number, amount: string) => {
      await goTo(page, `/client/wallets/top-up/${accounts[0].wallets[wallet].code}`);
      await shown(page).getByRole('textbox', { name: 'Amount' }).fill(amount);
      await shown(page).getByRole('button', { name: 'Top up by Credit Card' }).click();
    };
    const context = page.context();
    // The form stands there by then, though the page isn't complete.
    await context.route('**/sandbox.css', () => undefined);
    // The wait is set up before the click that causes the request. As the handler above never
    // answers it, the payment page can't finish loading, and the journey cancels in that state.
    const isLoading = context.waitForEvent('request', request => request.url().endsWith('sandbox.css'));
    await topUp(1, '500');
    await isLoading;
    await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click();
    await context.unrouteAll();

    // Breaks off just the first request for the gateway, which the phone's window reports to the
    // app as a loaderror with the code -999.
    await context.route('**/gateway/*', route => route.abort('aborted'), { times: 1 });
    await topUp(0, '50');
    const gateway = await phone.browser.page();
    await expect(gateway.getByText('500.00 AED')).toHaveCount(0);
    // On an iPhone a window that was never shown survives close with its list of addresses, so a
    // step back could lead to the 500 given up before. The payment of 50 must not end there.
    await phone.browser.goBack();
    await expect(gateway.getByText('500.00 AED')).toHaveCount(0);
  });

  test('the identity provider’s app leads back by a link', async ({ page, phone, request, sandbox }) => {
    const { userName } = await sandbox.account();
    const handOver = new Promise<string>(resolve => {
      phone.plugIns.AppLauncher = {
        canOpenUrl: () => ({ value: true }),
        openUrl: ({ url }) => {
          resolve(url);
          return { completed: true };
        },
      };
    });
    await page.goto('/');
    await page.getByRole('button', { name: 'Sign in with UAE Pass' }).click();
    const state = new URL(await handOver).searchParams.get('state')!;
    phone.tell('App', 'pause');
    const params = { userName, answer: 'allow', redirect_uri: 'wayl://wayl-mobile-login', state };
    // The redirect leads to the app's own wayl address, which an HTTP client can't follow. With
    // maxRedirects at 0 its location header can be read here and handed to the app as the link.
    const answer = await request.get('/identity/answer', { params, maxRedirects: 0 });
    phone.tell('App', 'resume');
    phone.tell('App', 'appUrlOpen', {
      url: answer.headers()['location'],
      iosSourceApplication: '',
      iosOpenInPlace: '',
    });
    await expect(page).toHaveURL(/\/client\/home/);
  });
});
