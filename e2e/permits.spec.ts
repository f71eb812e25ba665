import type { Page } from '@playwright/test';
import {
  type Account,
  attach,
  expect,
  goTo,
  openFromMenu,
  openTab,
  type Sandbox,
  shown,
  signIn,
  test,
} from './sandbox';

// Long ways through many pages.
test.describe.configure({ timeout: 120_000 });

const card = (page: Page, text: string) =>
  shown(page).locator('app-permit-card').filter({ hasText: text }).first();

async function open(page: Page, permit: string, action: string): Promise<void> {
  await card(page, permit).getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: action }).click();
  await expect(shown(page).locator('app-permit-card')).toHaveCount(0);
}

/** The next change of a permit is made, but nobody hears of it. */
const loseAnswer = (sandbox: Sandbox, { userName }: Account) =>
  sandbox.post('faults', { path: 'parkora/permit/ammend', kind: 'lose-answer', times: 1, account: userName });

test("a permit moves to another owner's vehicle, with the owner's proof", async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Parkora Permits');
  await expect(shown(page).locator('app-permit-card')).toHaveCount(10);
  const number = await card(page, 'About To Expire').locator('dd').first().innerText();
  await open(page, number, 'Edit Vehicle');

  await shown(page).locator('app-parkora-plate-popup ion-item').click();
  await page.locator('ion-modal').getByText('70061').click();
  const submit = shown(page).getByRole('button', { name: 'Submit' });
  await submit.click();
  const alert = page.locator('ion-alert');
  await expect(alert).toContainText('Please upload all the required attachments');
  await alert.getByRole('button').click();
  await attach(page, 'Proof Of Kinship');
  await loseAnswer(sandbox, account);
  await submit.click();
  await expect(page).toHaveURL(/\/client\/all-permits\/edit-vehicle\/parkora-payment-status$/);

  await openFromMenu(page, 'Parkora Permits');
  await expect(card(page, number)).toContainText('70061');
});

test('a permit moves to a home that is typed, while another change has begun elsewhere', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  const chooseKind = async (permit: string, kind: string) => {
    await open(page, permit, 'Edit Address');
    await shown(page).getByRole('button', { name: kind, exact: true }).click();
    await shown(page).getByRole('button', { name: 'Next' }).click();
    await expect(shown(page).locator('ion-radio').first()).toBeVisible();
  };
  const [first, second] = (await sandbox.state(account)).accounts[0].permits.filter(
    ({ utilityBillNo }: { utilityBillNo: string }) => /^2020[13]0[13]$/.test(utilityBillNo),
  );

  await goTo(page, `/client/home/vehicles/${second.vehicleId}/all-permits`);
  await chooseKind(second.permitNum, 'Apartment');
  await openTab(page, 'Vehicles');
  await expect(page).toHaveURL(/\/client\/vehicles$/);
  await goTo(page, `/client/vehicles/${first.vehicleId}/all-permits`);
  await chooseKind(first.permitNum, 'Villa');
  await openTab(page, 'Home');
  await expect(shown(page)).toContainText('TC-20201');

  const next = shown(page).getByRole('button', { name: 'Next' });
  await shown(page).locator('ion-toggle').click();
  await shown(page).getByLabel('Contract Number').fill('TC-٣٠٣٠١');
  await shown(page).getByLabel('Bill Number').fill('3030109');
  await next.click();
  await expect(page.getByText('No data found')).toBeVisible();
  await shown(page).getByLabel('Bill Number').fill('3030101');
  await next.click();
  for (const document of ['Contract', 'Water And Electricity Bill', 'Proof Of Kinship']) {
    await attach(page, document);
  }
  await loseAnswer(sandbox, account);
  await shown(page).getByRole('button', { name: 'Update' }).click();
  await expect(page).toHaveURL(/permit-amendment\/parkora-payment-status$/);

  const { permits } = (await sandbox.state(account)).accounts[0];
  const billOf = (number: string) =>
    permits.find(({ permitNum }: { permitNum: string }) => permitNum === number).utilityBillNo;
  expect([billOf(first.permitNum), billOf(second.permitNum)]).toEqual([first.utilityBillNo, '3030101']);
});

test("a vehicle joins a permit's choice when its owner agrees by a code", async ({ page, sandbox }) => {
  const account = await sandbox.account();
  const choose = async (field: string, choice: string) => {
    await shown(page).getByRole('button', { name: field, exact: true }).click();
    await page.locator('ion-modal').getByRole('button', { name: choice, exact: true }).click();
  };
  await signIn(page, account);
  await openFromMenu(page, 'Parkora Permits');
  await open(page, 'About To Expire', 'Edit Vehicle');
  await shown(page).getByRole('button', { name: 'Add Other Vehicles' }).click();
  await choose('Plate Source', 'Dubai');
  await choose('Plate Kind', 'Private');
  await choose('Plate', 'D');
  await shown(page).getByLabel('Plate Number').fill('21480');
  await shown(page).getByRole('button', { name: 'Add', exact: true }).dblclick();
  await shown(page).getByRole('radio').nth(1).click();
  await shown(page).getByRole('button', { name: 'Send OTP' }).dblclick();

  await shown(page).locator('ion-input-otp input').first().click();
  await page.keyboard.type('000000');
  await expect(page.getByText('The code is not correct.')).toBeVisible();
  await shown(page).locator('ion-input-otp input').first().click();
  // The code is spent, and a second try would call it wrong.
  const path = 'vehicle/delegated-owners/add/verify-otp';
  await sandbox.post('faults', { path, kind: 'lose-answer', times: 1, account: account.userName });
  await page.keyboard.type('123456');
  await expect(page).toHaveURL(/\/client\/all-permits\/edit-vehicle$/);
  // The back end's first plates lack it.
  await expect(shown(page).locator('app-parkora-plate-popup')).toContainText('21480');
  await shown(page).locator('app-parkora-plate-popup ion-item').click();
  await expect(page.locator('ion-modal').getByText('21480')).toBeVisible();
});
