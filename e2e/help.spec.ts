import type { DevelopmentDevice } from '../src/app/device/browser/development-device';
import { expect, hearNews, openFromMenu, signIn, test } from './sandbox';

declare const device: DevelopmentDevice;

test('the help centre leads to the map, whose gates tell the passages of the chosen time', async ({
  page,
  sandbox,
}) => {
  await signIn(page, await sandbox.account());
  await openFromMenu(page, 'Call Centers');
  await page.getByRole('button', { name: 'Tolling Locations' }).click();
  const map = page.locator('app-map');
  const gate = map.getByRole('button', { name: 'North Bridge' });
  await gate.click();
  const counts = map.getByRole('definition');
  await expect(counts.nth(1)).toHaveText('4');
  await hearNews(page, /gates/);
  await expect(counts.nth(1)).toHaveText('4');

  await map.getByRole('button', { name: 'Filter' }).click();
  await page.keyboard.press('Shift+Escape');
  await expect(gate).toBeVisible();
  await map.getByRole('button', { name: 'Filter' }).click();
  await hearNews(page, /gates/);
  await map.getByRole('button', { name: 'From Date' }).click();
  // The calendar would take 80 taps.
  await page
    .locator('ion-datetime')
    .evaluate(calendar =>
      calendar.dispatchEvent(new CustomEvent('ionChange', { detail: { value: '2020-01-01' } })),
    );
  await page.getByRole('button', { name: 'Select', exact: true }).click();
  await map.getByRole('button', { name: 'Search' }).click();
  const found = ['12', '15', 'Jan 01 2020', /\w/];
  // What was open tells them at once, and closes with the next tap.
  await expect(counts).toHaveText(found);
  await gate.click();
  await expect(counts).toHaveCount(0);
  await gate.click();
  await expect(counts).toHaveText(found);
  await expect(map.getByText('3 Total Unpaid Transactions')).toBeVisible();
});

test('questions and rules open without signing in, from the parts of the back end that are open', async ({
  page,
}) => {
  const calls: string[] = [];
  page.on('request', request => calls.push(request.url()));
  await page.goto('/');
  await page.getByRole('link', { name: 'FAQ' }).click();
  await page.getByRole('button', { name: 'Toll gates' }).click();
  await page.getByRole('button', { name: 'Do I have to stop at a gate?' }).click();
  await expect(page.getByText('Cameras read the number plate')).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();

  await page.getByRole('link', { name: 'Rules & Regulations' }).click();
  await expect(page.getByRole('heading', { level: 2 })).toHaveText([
    'Peak hours',
    'Outside peak hours',
    'Sundays and public holidays',
    'Exempted vehicles',
    'Monthly caps',
    'Fines',
  ]);
  expect(calls.filter(url => url.endsWith('/content/get-contents-by-code'))).toHaveLength(7);
});

test('a patrol comes to the pin, also where no address is known', async ({ page, sandbox }) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openFromMenu(page, 'Road Service');
  await page.locator('road-service-patrol ion-select').click();
  await page.getByRole('radio', { name: 'Accident' }).click();
  await page.getByLabel('Comments').fill('Flat tyre');
  await page.getByLabel('Mobile Number').selectText();
  await page.keyboard.insertText('00971501234567');
  await page.evaluate(() => device.set({ location: 'refused', address: 'unknown' }));
  const place = page.getByRole('button', { name: 'Report location' });
  await place.click();
  await page.getByRole('button', { name: 'Ok' }).click();
  await page.evaluate(() => device.set({ location: 'found' }));
  await place.click();

  // While its page still comes in, the pin isn't where the finger would go down.
  await expect(page).toHaveTitle('Map');
  const pin = page.locator('google-maps').getByRole('button', { name: 'Report location' });
  await pin.hover();
  await page.mouse.down();
  await page.mouse.move(300, 300, { steps: 5 });
  await page.mouse.up();
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect(page.getByText('Road service patrol successfully requested!')).toBeVisible();

  const [{ body }] = (await sandbox.state(account)).reports;
  expect(body).toMatchObject({
    issueDescription: 'Flat tyre',
    mobileNumber: '0501234567',
    name: 'Salem Rashid Al Mansoori',
  });
  expect(body.location).toBe(`${(+body.latitude).toFixed(5)}, ${(+body.longitude).toFixed(5)}`);
  expect(body.location).not.toBe('25.20480, 55.27080');
});
