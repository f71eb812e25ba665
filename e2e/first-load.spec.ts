import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from '@playwright/test';

test('the sign-in page of the shipped app stands after few requests', async ({ page }) => {
  const asked: string[] = [];
  await page.route('**/*', route => {
    const { hostname, pathname } = new URL(route.request().url());
    asked.push(pathname);
    const file = join('dist', pathname === '/' ? 'index.html' : pathname);
    return hostname === 'localhost' && existsSync(file) ? route.fulfill({ path: file }) : route.abort();
  });
  await page.goto('http://localhost/');
  await expect(page.getByRole('button', { name: 'Use another login option' })).toBeVisible();
  expect(asked.length, asked.join('\n')).toBeLessThanOrEqual(30);
});
