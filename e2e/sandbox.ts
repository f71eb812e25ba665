import { type APIRequestContext, type Disposable, expect, type Page, test as base } from '@playwright/test';
import type { DevelopmentDevice } from '../src/app/device/browser/development-device';

declare const device: DevelopmentDevice;

export interface Account {
  userName: string;
  password: string;
}

/** What a journey asks of the sandbox. Each journey has accounts of its own, so all can run side by side. */
export class Sandbox {
  constructor(private readonly request: APIRequestContext) {}

  async account(kind = 'plain'): Promise<Account> {
    const account = await this.post('accounts/copy', { kind });
    // They would cover what is tapped.
    await this.post('accounts/switches', { userName: account.userName, popups: false });
    return account;
  }

  async state(account?: Account) {
    const query = account ? `?account=${encodeURIComponent(account.userName)}` : '';
    return (await this.request.get(`/sandbox/state${query}`)).json();
  }

  post(path: string, body: object) {
    return this.request.post(`/sandbox/${path}`, { data: body }).then(reply => reply.json());
  }
}

export const test = base.extend<{ sandbox: Sandbox }>({
  sandbox: async ({ request }, use) => use(new Sandbox(request)),
  page: async ({ page }, use) => {
    // The panel with the stand-ins of the phone's abilities would cover what is tapped.
    await page.addInitScript(() => localStorage.setItem('development-panel', 'off'));
    await use(page);
  },
});

/** Starts the app, signed out, and sends the sign-in form. */
export async function tryToSignIn(page: Page, account: Account): Promise<void> {
  await page.goto('/');
  await sendSignIn(page, account);
}

export async function sendSignIn(page: Page, account: Account): Promise<void> {
  await page.getByRole('button', { name: 'Use another login option' }).click();
  await fillSignIn(page, account);
}

export async function fillSignIn(page: Page, { userName, password }: Account): Promise<void> {
  await page.getByLabel('Username').fill(userName);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}

/** For journeys about the sign-in itself; all others begin with `signIn`. */
export async function signInByForm(page: Page, account: Account): Promise<void> {
  await tryToSignIn(page, account);
  await expect(page).toHaveURL(/\/client\/home/);
}

/** Each start of the app finds what an earlier sign-in has kept, until the result is disposed of. */
export async function keepSignIn(page: Page, { userName, password }: Account): Promise<Disposable> {
  const reply = await page.request.post('/TvrApp/api/mobile/login', {
    headers: { 'Content-Type': 'text/plain' },
    data: `grant_type=password&username=${encodeURIComponent(userName)}&password=${encodeURIComponent(password)}`,
  });
  const { access_token, refresh_token, data } = await reply.json();
  const kept = {
    'auth-token': access_token,
    'refresh-token': refresh_token,
    'user-profile': JSON.parse(data).data,
  };
  return page.addInitScript(values => {
    for (const [key, value] of Object.entries(values)) localStorage.setItem(key, JSON.stringify(value));
  }, kept);
}

/** Starts the app for somebody who has signed in earlier. */
export async function signIn(page: Page, account: Account): Promise<void> {
  const kept = await keepSignIn(page, account);
  await page.goto('/');
  await kept.dispose();
  // The app comes at the machine's own pace.
  await page.waitForURL(/\/client\/home/);
}

/** Opens a page of the signed-in area from the dashboard of a fresh start. */
export async function openFromMenu(page: Page, entry: string): Promise<void> {
  if (!page.url().endsWith('/client/home')) await page.goto('/');
  await page.locator('app-home').getByRole('button', { name: 'Menu' }).first().click();
  await page.getByRole('button', { name: entry }).click();
  await page.locator('app-home').waitFor({ state: 'hidden' });
}

/** Taps a tab, and waits until it is the chosen one: until then the page before is on screen. */
export async function openTab(page: Page, name: string): Promise<void> {
  await page.getByRole('tab', { name }).click();
  await page.locator('.tab-selected', { hasText: name }).waitFor();
}

/** Into the boxes on screen. */
export async function typeCode(page: Page, code: string): Promise<void> {
  // Typed earlier, the digits would go wherever the focus still is.
  await expect(page.locator('ion-input-otp:visible input').first()).toBeFocused();
  await page.keyboard.type(code, { delay: 20 });
}

/** Presses a button of the payment gateway's page. */
export async function atGateway(page: Page, button: string): Promise<void> {
  const gateway = page.frameLocator('iframe[title="Web page"]');
  await gateway.getByRole('button', { name: button, exact: true }).click();
}

/** The page on top; others stay alive below it. */
export const shown = (page: Page) =>
  page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();

/** Opens another page by its address, as a link in the app does, and waits until the one before is off the screen. */
export async function goTo(page: Page, address: string): Promise<void> {
  const before = await shown(page).elementHandle();
  await page.evaluate(path => {
    history.pushState(null, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
  await before?.waitForElementState('hidden');
}

/** Keeps a request on its way until the returned function is called. */
export async function holdBack(page: Page, path: string): Promise<() => void> {
  let letGo!: () => void;
  const isFree = new Promise<void>(resolve => (letGo = resolve));
  await page.route(`**/${path}`, route => isFree.then(() => route.continue()), { times: 1 });
  return letGo;
}

/** A notification is ignored; what is on screen is read anew all the same, `path` among it. */
export async function hearNews(page: Page, path: RegExp): Promise<void> {
  const answer = page.waitForResponse(path);
  await page.evaluate(() => device.notify({ title: 'Something has changed' }));
  await page.getByRole('button', { name: 'Ignore' }).click();
  await (await answer).finished();
}

/** Chooses in a field that opens a sheet. */
export async function pick(page: Page, field: string, option: string): Promise<void> {
  // Its button is named after the field and the choice, and lies below what the field shows.
  const button = page.getByRole('button', { name: new RegExp(`^${field}(,|$)`) });
  await shown(page).locator('ion-select').filter({ has: button }).click();
  const sheet = page.locator('ion-action-sheet');
  await sheet.getByText(option, { exact: true }).click();
  await expect(sheet).toHaveCount(0);
}

/** Picks a PDF for one of the documents of a permit. */
export async function attach(page: Page, document: string): Promise<void> {
  const slot = shown(page).locator('app-attachment-slot').filter({ hasText: document });
  const choosing = page.waitForEvent('filechooser');
  await slot.getByRole('button', { name: 'Attach a file' }).click();
  await slot.getByRole('button', { name: 'Document' }).click();
  const file = { name: 'scan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };
  await (await choosing).setFiles(file);
  await expect(slot.getByRole('button', { name: 'Delete' })).toBeVisible();
}

export { expect };
