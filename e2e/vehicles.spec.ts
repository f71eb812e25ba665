import type { Page } from '@playwright/test';
import { expect, holdBack, openTab, shown, signIn, test } from './sandbox';

/** Somebody else's vehicle with a running ticket. */
const cardOf = (page: Page) => shown(page).locator('app-other-vehicle').filter({ hasText: '70061' });

async function openParkingTab(page: Page): Promise<void> {
  await shown(page)
    .locator('ion-segment-button')
    .filter({ has: page.getByAltText('Parkora') })
    .click();
  const cards = shown(page).locator('app-other-vehicle:visible');
  await expect(async () => {
    await cards.last().scrollIntoViewIfNeeded();
    // It stands on the second page.
    await expect(cards.filter({ hasText: '60937' })).toBeVisible({ timeout: 500 });
  }).toPass();
}

test("somebody else's vehicle gets another wallet and is then removed, and every list hears of it", async ({
  page,
  sandbox,
}) => {
  test.slow();
  const account = await sandbox.account();
  const stored = async () =>
    (await sandbox.state(account)).accounts[0].vehicles.find(
      ({ plateNumber }: { plateNumber: string }) => plateNumber === '70061',
    );
  const lists: string[] = [];
  page.on('request', request => {
    const [path] = /search-vehicles|search-owned-and-not-owned/.exec(request.url()) ?? [];
    if (path && !request.postData()?.includes('"searchIsRegistered":false')) {
      lists.push(path);
    }
  });
  const card = cardOf(page);

  await signIn(page, account);
  await expect(page.getByText('Toll Unpaid Fees')).toBeVisible();
  await page.waitForLoadState('networkidle');
  lists.length = 0;
  await openTab(page, 'Vehicles');
  await openParkingTab(page);
  const allPages = ['search-owned-and-not-owned', 'search-owned-and-not-owned', 'search-vehicles'];
  expect(lists.splice(0).sort()).toEqual(allPages);

  // A plain return reads no list again.
  await card.locator('.identity').click();
  await expect(page).toHaveURL(/\/client\/vehicles\/\d+\/details$/);
  await page.goBack();
  // The details show the same card.
  await expect(shown(page).getByRole('heading', { name: 'Vehicles', exact: true })).toBeVisible();
  await expect(card).toBeVisible();
  await card.locator('.identity').click();

  const details = shown(page);
  await expect(details.locator('app-wallet')).toContainText('Main wallet');
  await details.getByRole('button', { name: 'Extend Ticket' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect(details.locator('app-wallet')).toContainText('318.5');
  await details.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Change Wallet' }).click();
  await shown(page).locator('ion-select').click();
  await page.getByRole('radio', { name: 'Work - Balance 1.25' }).click();
  await shown(page).getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Wallet has changed successfully')).toBeVisible();
  await expect(details.locator('app-wallet')).toContainText('Work');
  expect(lists.splice(0)).toEqual([]);
  expect((await stored()).fyndoWalletToken).toBe((await sandbox.state(account)).accounts[0].wallets[2].token);

  await page.keyboard.press('Shift+Escape');
  await expect(page).toHaveURL('/client/vehicles');
  await expect.poll(() => [...lists].sort()).toEqual(allPages);

  // It goes from a second vehicles screen, below the dashboard, but only after a Yes.
  await openTab(page, 'Home');
  await shown(page).locator('app-home-vehicles button.all').dispatchEvent('click');
  await expect(page).toHaveURL('/client/home/vehicles');
  await openParkingTab(page);
  const remove = async (answer: string) => {
    await card.getByRole('button', { name: 'More options' }).click();
    await page.getByRole('button', { name: 'Remove' }).click();
    // At once, while the sheet still slides out: the page must not stay hidden from `getByRole`.
    await page.locator('ion-alert').getByRole('button', { name: answer }).click();
    await expect(page.locator('ion-alert')).toHaveCount(0);
  };
  await remove('No');
  expect(await stored()).toBeTruthy();
  lists.length = 0;
  await remove('Yes');
  await expect(card).toHaveCount(0);
  expect(await stored()).toBeUndefined();

  await expect.poll(() => [...lists].sort()).toEqual(allPages);

  // The first one reads its lists anew as well.
  lists.length = 0;
  await openTab(page, 'Vehicles');
  await expect(page).toHaveURL('/client/vehicles');
  await expect.poll(() => [...lists].sort()).toEqual(allPages);
});

test('whoever goes back before a removal has ended still sees the vehicle go', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openTab(page, 'Vehicles');
  await openParkingTab(page);
  await cardOf(page).locator('.identity').click();
  await expect(page).toHaveURL(/details$/);
  const remove = await holdBack(page, 'vehicle/delegated-owners/remove');
  await shown(page).getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await page.goBack();
  await expect(shown(page).getByRole('heading', { name: 'Vehicles', exact: true })).toBeVisible();
  await expect(cardOf(page)).toBeVisible();
  remove();
  await expect(cardOf(page)).toHaveCount(0);
});
