import type { Page } from '@playwright/test';
import { atGateway, attach, expect, goTo, holdBack, openTab, shown, signIn, test } from './sandbox';

// Long ways through many pages.
test.describe.configure({ timeout: 120_000 });

const tap = (page: Page, name: string) => shown(page).getByRole('button', { name, exact: true }).click();

async function chooseVehicle(page: Page, plate: string): Promise<void> {
  await shown(page).locator('app-parkora-plate-popup ion-item').click();
  await page.locator('ion-modal').getByText(plate, { exact: true }).click();
  await tap(page, 'Next');
}

async function choosePeriod(page: Page, period: string): Promise<void> {
  await shown(page).locator('ion-select').click();
  await page.locator('ion-action-sheet').getByText(period).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
}

async function confirm(page: Page, button: string): Promise<void> {
  await shown(page).getByRole('checkbox').click();
  await tap(page, button);
}

/** To the end of a wizard that begins anew. */
async function orderLimitedTerm(page: Page, period: string): Promise<void> {
  await openTab(page, 'Home');
  await goTo(page, '/client/issue-limited-term-permit');
  await chooseVehicle(page, '55120');
  await choosePeriod(page, period);
  await tap(page, 'Next');
  await confirm(page, 'Confirm and Pay');
}

/** The gateway's window closes before the payment has been booked. */
async function payUnseen(page: Page): Promise<void> {
  await atGateway(page, 'Pay, and stay here');
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await page.locator('ion-alert').getByRole('button', { name: 'Ok' }).click();
}

test("another owner's vehicle gets one permit, although the first card is refused and another wizard has begun", async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await goTo(page, '/client/home/vehicles/issue-parking-permit');
  await chooseVehicle(page, '70061');
  await tap(page, 'Apartment');
  await tap(page, 'Tenant');
  await tap(page, 'Next');
  await expect(shown(page).locator('ion-radio')).toHaveCount(2);

  await openTab(page, 'Vehicles');
  await expect(page).toHaveURL(/\/client\/vehicles$/);
  await goTo(page, '/client/vehicles/issue-limited-term-permit');
  await chooseVehicle(page, '55120');
  await expect(page).toHaveURL(/\/permit-details$/);
  await openTab(page, 'Home');

  // Both contracts are for the same address.
  await shown(page).locator('ion-radio').nth(1).click();
  await tap(page, 'Next');
  await choosePeriod(page, '3 Months - 200 AED');
  await tap(page, 'Next');
  await page.locator('ion-alert').getByRole('button', { name: 'Ok' }).click();
  await attach(page, 'Proof Of Kinship');
  await tap(page, 'Next');
  await expect(shown(page).getByText('70061')).toBeVisible();
  await expect(shown(page).getByText('TC-20202')).toBeVisible();

  await openTab(page, 'Vehicles');
  await choosePeriod(page, '1 Months - 250 AED');
  await tap(page, 'Next');
  await expect(shown(page).getByText('55120')).toBeVisible();
  await openTab(page, 'Home');
  await expect(shown(page).getByText('70061')).toBeVisible();
  await confirm(page, 'Confirm and Pay');
  await atGateway(page, 'Refuse the card');
  await expect(page.getByText('Issue Parkora parking permit failed')).toBeVisible();
  await tap(page, 'Back');
  await shown(page).getByRole('button', { name: 'Confirm and Pay' }).dblclick();
  await atGateway(page, 'Pay');
  await expect(page.getByText('Your Parkora parking permit has been approved!')).toBeVisible();

  const { accounts, checkouts } = await sandbox.state(account);
  const [permit] = accounts[0].permits;
  expect(checkouts.map(({ state }: { state: string }) => state).sort()).toEqual(['paid', 'refused']);
  expect(permit).toMatchObject({ utilityBillNo: '2020102', totalAmount: 200 });
  expect(permit.files).toEqual([expect.stringMatching(/ - Proof Of Kinship\.pdf$/)]);
  await expect(shown(page).getByText(permit.permitNum, { exact: true })).toBeVisible();
  await page.evaluate(() => {
    window.open = address => {
      document.title = String(address);
      return window;
    };
  });
  await tap(page, 'Download Permit');
  await expect(page).toHaveTitle(/^blob:/);
  await tap(page, 'Back');
  await expect(page).toHaveURL(/\/client\/home$/);
  // The other wizard stands where it was left.
  await openTab(page, 'Vehicles');
  await expect(shown(page).getByRole('button', { name: 'Confirm and Pay' })).toBeVisible();
});

test('a payment that is booked late is found, and not made again', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const { userName } = account;
  await sandbox.post('accounts/switches', { userName, paidShowsAfterSeconds: 8 });
  await signIn(page, account);
  await orderLimitedTerm(page, '1 Months');
  await payUnseen(page);

  // A wizard begun anew must know of it, too.
  await orderLimitedTerm(page, '1 Months');
  const approved = page.getByText('Your Parkora parking permit has been approved!');
  const wait = page.locator('ion-alert').getByRole('button', { name: 'Cancel' });
  const again = shown(page).getByRole('button', { name: 'Confirm and Pay' });
  await expect(async () => {
    const isAsked = await wait.isVisible();
    await (isAsked ? wait : again).click({ timeout: 500 }).catch(() => undefined);
    await expect(approved).toBeVisible({ timeout: 500 });
  }).toPass();
  const { accounts, checkouts } = await sandbox.state(account);
  expect(checkouts).toHaveLength(1);
  await expect(shown(page).getByText(accounts[0].permits[0].permitNum, { exact: true })).toBeVisible();
});

test('a payment that is booked late never passes for that of another period', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await sandbox.post('accounts/switches', { userName: account.userName, paidShowsAfterSeconds: 2 });
  await signIn(page, account);
  await orderLimitedTerm(page, '1 Months');
  await payUnseen(page);
  await expect.poll(async () => (await sandbox.state(account)).accounts[0].payments[0].amount).toBe(250);

  await orderLimitedTerm(page, '12 Months');
  await page.locator('ion-alert').getByRole('button', { name: 'Pay again' }).click();
  await atGateway(page, 'Pay');
  await expect(page.getByText('Your Parkora parking permit has been approved!')).toBeVisible();
  const { checkouts } = await sandbox.state(account);
  expect(checkouts).toMatchObject([
    { state: 'paid', purchase: { amount: 2400 } },
    { state: 'paid', purchase: { amount: 250 } },
  ]);
});

test('a free permit whose answer gets lost is issued once', async ({ page, sandbox }) => {
  const account = await sandbox.account('debt');
  await signIn(page, account);
  await goTo(page, '/client/issue-parking-permit');
  await shown(page).locator('app-parkora-plate-popup ion-item').click();
  await page.locator('ion-modal app-vehicle-plate').first().click();
  await tap(page, 'Next');
  await tap(page, 'Villa');
  await tap(page, 'Owner');
  await tap(page, 'Next');
  await shown(page).locator('ion-radio').click();
  await tap(page, 'Next');
  await choosePeriod(page, '3 Months - 0 AED');
  await tap(page, 'Next');
  const fault = { kind: 'lose-answer', account: account.userName };
  await sandbox.post('faults', { ...fault, path: 'parkora/permit', times: 1 });
  // What was there before can be read, and then nothing for a while.
  await sandbox.post('faults', { ...fault, path: 'parkora/permits', after: 1, times: 3 });
  await confirm(page, 'Confirm');
  await expect(page.getByText('An error occurred, please try again')).toBeVisible();
  await tap(page, 'Confirm');
  await expect(page.getByText('Your Parkora parking permit has been approved!')).toBeVisible();
  const { permits } = (await sandbox.state(account)).accounts[0];
  expect(permits.filter(({ utilityBillNo }: { utilityBillNo: string }) => utilityBillNo)).toHaveLength(1);
  await expect(shown(page).getByText(permits[0].permitNum, { exact: true })).toBeVisible();
});

test('a permit whose contract has run out gets a new address, and is renewed', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  const stored = async () =>
    (await sandbox.state(account)).accounts[0].permits.find(
      ({ permitNum }: { permitNum: string }) => permitNum === number,
    );
  const { permits } = (await sandbox.state(account)).accounts[0];
  const {
    permitNum: number,
    vehicleId,
    endDT,
  } = permits.find(({ isContractInactive }: { isContractInactive?: boolean }) => isContractInactive);
  const list = `/client/home/vehicles/${vehicleId}/all-permits`;
  await goTo(page, list);
  const card = shown(page).locator('app-permit-card').filter({ hasText: number });
  await card.getByRole('button', { name: 'Renew Permit' }).click();
  const letHomesCome = await holdBack(page, 'getResidentialProperties/**');
  await page.getByRole('button', { name: 'Continue' }).click();
  // They come while another page is on screen; the question must not come over them.
  await openTab(page, 'Vehicles');
  await expect(page).toHaveURL(/\/client\/vehicles$/);
  const homes = page.waitForResponse(/getResidentialProperties/);
  letHomesCome();
  await (await homes).finished();
  await openTab(page, 'Home');
  await expect(page).toHaveURL(/property-type$/);
  await shown(page).locator('ion-radio').nth(1).click();
  await tap(page, 'Next');
  await expect(page).toHaveURL(/property-type\/parkora-payment-status$/);
  await tap(page, 'Back');

  await choosePeriod(page, '3 Months');
  await tap(page, 'Confirm and Pay');
  await atGateway(page, 'Pay, and return without a reference');
  await expect(page.getByText('Your Parkora parking permit has been approved!')).toBeVisible();
  expect(Date.parse((await stored()).endDT)).toBeGreaterThan(Date.parse(endDT));
  await tap(page, 'Back');
  await expect(page).toHaveURL(new RegExp(`${list}$`));
});
