import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';

test('the sign-in page of the shipped app stands after few requests', async ({ page }) => {
  let answersLeft = 12;
  await page.route('**/*', async route => {
    const { hostname, pathname } = new URL(route.request().url());
    const file = join('dist', pathname === '/' ? 'index.html' : pathname);
    if (hostname !== 'localhost' || !existsSync(file)) {
      await route.abort();
      // What the page doesn't need comes later, and may stay without an answer.
    } else if (answersLeft-- > 0) {
      await route.fulfill({ path: file });
    }
  });
  await page.goto('http://localhost/', { waitUntil: 'commit' });
  await expect(page.getByRole('button', { name: 'Use another login option' })).toBeVisible();
});
