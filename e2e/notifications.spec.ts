import type { Page } from '@playwright/test';
import { expect, hearNews, openFromMenu, signIn, test } from './sandbox';

const notifications = (page: Page) => page.locator('app-notifications article');
const pressBack = (page: Page) => page.keyboard.press('Shift+Escape');

const openInbox = (page: Page) => openFromMenu(page, 'Notifications');

/** A page that still slides in doesn't take it: whoever waits for the end tries again. */
const scrollToEnd = async (page: Page) => {
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, -300);
  await page.mouse.wheel(0, 20_000);
};

test('every notification comes once, although a page fails in between', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const path = 'notifications';
  const fault = { path, kind: 'status', status: 400, times: 1, account: account.userName };
  await signIn(page, account);
  await sandbox.post('faults', { ...fault, after: 1 });
  await openInbox(page);
  await expect(notifications(page)).toHaveCount(10);

  await expect(async () => {
    await scrollToEnd(page);
    await expect(notifications(page)).toHaveCount(25, { timeout: 1000 });
  }).toPass();
  const texts = await notifications(page).allInnerTexts();
  expect(new Set(texts).size).toBe(25);

  await sandbox.post('faults', { ...fault, kind: 'refuse' });
  await openInbox(page);
  await expect(page.getByText('Not available right now. Pull down to try again.')).toBeVisible();
  await expect(page.getByText('There are no notifications')).toBeHidden();
});

test('the next page is asked for once when it fails, also on a screen that grows', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  let asked = 0;
  page.on('request', request => (asked += Number(request.url().endsWith('/notifications'))));
  await signIn(page, account);
  await openInbox(page);
  await expect(notifications(page)).toHaveCount(10);
  await sandbox.post('faults', { path: 'notifications', kind: 'status', account: account.userName });

  await expect(async () => {
    await scrollToEnd(page);
    await expect.poll(() => asked, { timeout: 1000 }).toBeGreaterThan(1);
  }).toPass();
  await page.waitForLoadState('networkidle');
  asked = 0;
  const { width, height } = page.viewportSize()!;
  // As when the keyboard goes.
  await page.setViewportSize({ width, height: height + 80 });
  await page.waitForTimeout(1000);
  expect(asked).toBeLessThan(3);
});

test('the filter panel closes before the page does, and takes whole days', async ({ page, sandbox }) => {
  await signIn(page, await sandbox.account());
  await openInbox(page);
  await page.getByRole('button', { name: 'A new fine' }).first().click();
  await hearNews(page, /notifications$/);
  await expect(page.getByText('Pay within 10 days')).toBeVisible();
  await page.getByRole('button', { name: 'Filter' }).click();
  await pressBack(page);
  await expect(notifications(page).first()).toBeVisible();

  await page.getByRole('button', { name: 'Filter' }).click();
  await page.getByRole('button', { name: 'To Date' }).click();
  await page.getByRole('button', { name: 'Select', exact: true }).click();
  await page.getByRole('button', { name: 'Search' }).click();
  await expect(notifications(page).first()).toContainText('Minute(s)');

  await pressBack(page);
  await expect(page).toHaveURL(/\/client\/home/);
});
