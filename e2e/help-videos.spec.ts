import { expect, goTo, signIn, test } from './sandbox';

test('a help video plays; Back closes it first, and then the page', async ({ page, sandbox }) => {
  await signIn(page, await sandbox.account());
  await goTo(page, '/client/help-videos');
  await page.getByRole('button', { name: 'Your first steps' }).click();
  await expect(page.frameLocator('app-video-player iframe').getByText('wayl-welcome')).toBeVisible();

  await page.keyboard.press('Shift+Escape');
  await expect(page.locator('app-video-player')).toHaveCount(0);
  await expect(page).toHaveURL(/\/client\/help-videos/);
  await page.keyboard.press('Shift+Escape');
  await expect(page).toHaveURL(/\/client\/home/);
});
