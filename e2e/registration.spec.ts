import type { Page } from '@playwright/test';
import type { DevelopmentDevice } from '../src/app/device/browser/development-device';
import { expect, signIn, test } from './sandbox';

declare const device: DevelopmentDevice;

/** The page on top; others stay alive below it. */
const shown = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();
const press = (page: Page, name: string) =>
  shown(page).getByRole('button', { name, exact: true }).last().click();

interface Vehicle {
  id: number;
  plateNumber: string;
  isRegistered: boolean;
}

test('a notification opens the registration of its own vehicle, while that of another one is open', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const find = async (number: string): Promise<Vehicle> =>
    (await sandbox.state(account)).accounts[0].vehicles.find(
      ({ plateNumber }: Vehicle) => plateNumber === number,
    );
  await signIn(page, account);
  await page.getByRole('tab', { name: 'Vehicles' }).click();
  const card = shown(page).locator('app-vehicle').filter({ hasText: '71002' });
  await card.getByRole('button', { name: 'Register Now' }).click();
  await expect(shown(page)).toContainText('Owner Details');

  const { id } = await find('41877');
  await page.evaluate(
    Id => device.notify({ title: '', Type: 'UnregisteredVehicle', Id, arrival: 'tapped' }),
    id,
  );
  await expect(shown(page).locator('app-vehicle')).toContainText('41877');
  await press(page, 'Pay By Wallet');
  await shown(page).locator('ion-select').click();
  await page.getByRole('radio', { name: /^Main wallet/ }).click();
  await shown(page).getByRole('button', { name: 'Pay 50 AED' }).dblclick();
  await expect(shown(page).locator('app-result-box')).toContainText('Your payment reference number');
  expect([(await find('41877')).isRegistered, (await find('71002')).isRegistered]).toEqual([true, false]);
  expect((await sandbox.state(account)).accounts[0].wallets[0].balance).toBe(270.5);

  await press(page, 'Back');
  await expect(page).toHaveURL('/client/vehicles');
});
