import type { Page } from '@playwright/test';
import { expect, holdBack, openTab, pick, shown, signIn, test } from './sandbox';

async function attach(page: Page, slot: string, name: string): Promise<void> {
  const files = shown(page).getByRole('button', { name: 'Delete' });
  const count = await files.count();
  const row = shown(page).locator('app-attachment-slot').filter({ hasText: slot });
  await row.getByRole('button', { name: 'Attach a file' }).click();
  const choosing = page.waitForEvent('filechooser');
  await row.getByRole('button', { name: 'Document' }).click();
  await (await choosing).setFiles({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
  await expect(files).toHaveCount(count + 1);
}

test('an exemption is filed, completed for the officer and approved', async ({ page, sandbox }) => {
  test.slow();
  const account = await sandbox.account();
  const stored = async () => (await sandbox.state(account)).accounts[0].requests[0];
  const answer = async (statusId: number) =>
    sandbox.post('requests/answer', { userName: account.userName, id: (await stored()).id, statusId });
  const newest = shown(page).locator('app-exemptions article').first();
  /** A change of the tab reads the list anew. */
  const reload = async () => {
    await page.locator('ion-segment-button').filter({ hasText: 'Complaints' }).click();
    await page.locator('ion-segment-button').filter({ hasText: 'Exemption' }).click();
  };

  await signIn(page, account);
  await openTab(page, 'Requests');
  await expect(shown(page).getByText('Grievance / Exemption (27)')).toBeVisible();
  await shown(page).getByRole('button', { name: 'Add' }).click();
  await pick(page, 'Service', 'Exemption');
  await pick(page, 'Sub Service', 'Exemption Due to Retirement');
  await shown(page).locator('app-vehicle-plate-popup').click();
  await page.locator('app-vehicle-list-modal').getByRole('button', { name: '48213' }).click();
  await shown(page).getByLabel('Description').fill('I have retired.');

  const submit = async () => {
    await shown(page).getByRole('button', { name: 'Submit' }).click();
    await page.getByRole('button', { name: 'Yes' }).click();
  };
  await submit();
  await expect(page.getByText('Please upload all the required attachments')).toBeVisible();
  await page.getByRole('button', { name: 'Ok' }).click();
  await attach(page, 'Pension certificate', 'pension.pdf');
  await submit();
  await expect(newest).toContainText('New');

  await answer(10);
  await reload();
  await newest.getByRole('button', { name: 'Update' }).click();
  await expect(shown(page)).toContainText('Please add the back of the card.');
  await attach(page, 'Add more attachments', 'back.pdf');
  await shown(page).getByRole('button', { name: 'Show All' }).click();
  await expect(shown(page)).toContainText('The request was received.');
  await page.keyboard.press('Shift+Escape');
  await shown(page).getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText('The request updated successfully')).toBeVisible();
  expect((await stored()).files).toHaveLength(2);

  await answer(3);
  await reload();
  await expect(newest).toContainText('Approved');
  await newest.getByRole('button', { name: 'Exemption' }).click();
  await expect(shown(page).locator('.note')).toContainText('The exemption holds for 12 months.');
});

test('a complaint from the help centre ends on the complaints', async ({ page, sandbox }) => {
  await signIn(page, await sandbox.account());
  // The tab is there already, and shows the other list.
  await openTab(page, 'Requests');
  await expect(shown(page).getByText('Complaints (4)')).toBeVisible();
  await shown(page).getByRole('button', { name: 'Menu', exact: true }).click();
  await page.getByRole('button', { name: 'Call Centers' }).click();
  await page.getByRole('button', { name: 'Report a technical problem' }).click();
  await pick(page, 'City', 'Abu Dhabi');
  await pick(page, 'Category', 'Parking');
  await pick(page, 'Sector', 'E14');
  await pick(page, 'Classification', 'Payment');
  await pick(page, 'Type', 'Parking machine');
  await pick(page, 'Sub Type', 'Out of order');
  const unmarked = shown(page)
    .locator('ion-select')
    .getByRole('button', { name: /^(?!.*, required)/ });
  await expect(unmarked).toHaveAccessibleName(/^Sector/);
  await expect(shown(page).getByLabel('Description')).toHaveAttribute('aria-required', 'true');
  await shown(page).getByLabel('Description').fill('It is dark.');
  await shown(page).getByRole('button', { name: 'Submit' }).click();

  await expect(page).toHaveURL('/client/requests');
  await expect(shown(page).getByText('Complaints (5)')).toBeVisible();
  const newest = shown(page).locator('app-complaints article').first();
  await expect(newest).toContainText('Open');
  await newest.getByRole('button', { name: 'Details' }).click();
  await expect(page.locator('ion-alert')).toContainText('It is dark.');
});

test('whoever goes back before a request was filed still finds it in the list', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openTab(page, 'Requests');
  await shown(page).getByRole('button', { name: 'Add' }).click();
  await pick(page, 'Service', 'Grievance');
  await pick(page, 'Sub Service', 'Technical Problem / Inquiry');
  await shown(page).getByLabel('Description').fill('It hangs.');
  const submit = await holdBack(page, 'request/submit');
  await shown(page).getByRole('button', { name: 'Submit' }).click();
  await page.goBack();
  await expect(shown(page).getByText('Grievance / Exemption (27)')).toBeVisible();
  submit();
  await expect(shown(page).getByText('Grievance / Exemption (28)')).toBeVisible();
});
