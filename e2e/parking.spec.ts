import { expect, goTo, holdBack, openTab, shown, signIn, test } from './sandbox';

// Long ways through many pages.
test.describe.configure({ timeout: 120_000 });

test('parking is bought once, through a question and a lost answer, and no way leads back to paying', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const { userName } = account;
  const state = async () => {
    const { wallets, tickets } = (await sandbox.state(account)).accounts[0];
    return { balance: wallets[0].balance, tickets: tickets.length };
  };
  const before = await state();
  await sandbox.post('accounts/switches', { userName, freeParkingQuestions: 1 });
  await sandbox.post('faults', {
    path: 'parkora/purchase-virtual-permit',
    kind: 'lose-answer',
    after: 2,
    times: 1,
    account: userName,
  });

  await signIn(page, account);
  await page.waitForLoadState('networkidle');
  const card = page.locator('app-vehicle').filter({ hasText: '55120' });
  // It may stand beside the screen, in a row that slides by itself.
  await card.locator('ion-button').filter({ hasText: 'Pay for Parking' }).dispatchEvent('click');
  const details = shown(page);
  await expect(details.locator('app-external-vehicles-popup')).toContainText('55120');
  await expect(details.locator('ion-footer')).toContainText('Main wallet');
  await expect(details.getByRole('button', { name: 'Truck' })).toHaveCount(0);
  await details.getByRole('button', { name: 'Standard' }).click();
  await details.getByRole('button', { name: '2 Hour(s) 4 AED' }).click();

  const pay = details.getByRole('button', { name: 'Pay', exact: true });
  const question = page.locator('ion-alert').filter({ hasText: '<b>Parking is free of charge now.</b>' });
  await pay.click();
  await question.getByRole('button', { name: 'No' }).click();
  await expect(question).toHaveCount(0);
  expect(await state()).toEqual(before);
  await pay.click();
  await question.getByRole('button', { name: 'Yes' }).click();

  await expect(page.getByText('Ticket paid successfully!')).toBeVisible();
  expect(await state()).toEqual({ balance: before.balance - 4, tickets: before.tickets + 1 });
  // Another tab and back: the result is gone, and so is the page that has paid.
  await openTab(page, 'Payments');
  await openTab(page, 'Home');
  await expect(page).toHaveURL(/\/client\/home$/);
  await expect(card.getByRole('timer')).toHaveText(/^1:59:/);
  await expect(page.locator('app-pay-ticket-details')).toHaveCount(0);
});

test('parking that was paid without a network is bought with the next tap, beside a running ticket', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const ticket = async () => (await sandbox.state(account)).accounts[0].tickets[0];
  const { ticketNo, expiryTime } = await ticket();
  await signIn(page, account);
  await goTo(page, '/client/pay-ticket-details');
  await shown(page).locator('app-external-vehicles-popup').click();
  await page.locator('ion-modal').getByText('48213', { exact: true }).click();
  await shown(page).getByRole('button', { name: 'Standard' }).click();
  await shown(page).getByRole('button', { name: '3 Hour(s) 6 AED' }).click();
  const pay = shown(page).getByRole('button', { name: 'Pay', exact: true });
  const setNetwork = (network: string) =>
    page.evaluate(settings => Object(window).device.set(settings), { network });
  await setNetwork('off');
  await pay.click();
  await expect(page.getByText('check your internet connectivity')).toBeVisible();
  await expect(pay).toBeEnabled();
  await setNetwork('on');
  await pay.click();
  await expect(page.getByText('Ticket paid successfully!')).toBeVisible();
  expect(await ticket()).toMatchObject({
    ticketNo,
    expiryTime: new Date(Date.parse(expiryTime) + 3 * 3_600_000).toISOString(),
  });
});

test('a parking card is added with a pasted number, and then paid by another wallet', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const cardNumber = `9784${String(Date.now()).slice(-12)}`;
  const stored = async () => {
    const { cards, wallets } = (await sandbox.state(account)).accounts[0];
    const [card] = cards.filter((card: { cardNumber: string }) => card.cardNumber === cardNumber);
    return {
      count: cards.length,
      wallet: wallets.findIndex(({ token }: { token: string }) => token === card?.walletToken),
    };
  };
  const { wallets } = (await sandbox.state(account)).accounts[0];
  const choose = async (field: string, option: string) => {
    await shown(page).locator('ion-select').filter({ hasText: field }).click();
    await page.locator('ion-action-sheet').getByRole('radio', { name: option, exact: true }).click();
    await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  };

  await signIn(page, account);

  // The address proposes a wallet, but none that is disabled.
  await goTo(page, `/client/wallets/${wallets[5].token}/add-wallet-card`);
  await expect(shown(page).locator('app-wallet-field ion-select')).not.toHaveClass(/select-disabled/);
  await expect(shown(page).locator('app-wallet-field')).not.toContainText('Old wallet');
  await goTo(page, `/client/wallets/${wallets[3].token}/add-wallet-card`);
  await expect(shown(page).locator('app-wallet-field')).toContainText('Weekend');

  await goTo(page, '/client/wallet-card');
  await shown(page).getByRole('button', { name: 'Add Rechargeable Card' }).click();
  // The list has a field of that name, too, and its filter a wallet.
  await expect(page).toHaveURL(/\/add-wallet-card$/);
  const add = shown(page).getByRole('button', { name: 'Add', exact: true });
  await shown(page).getByLabel('Card Number').focus();
  await page.evaluate(
    text => document.execCommand('insertText', false, text),
    cardNumber.replace(/(.{4})(?!$)/g, '$1 '),
  );
  await expect(shown(page).getByLabel('Card Number')).toHaveValue(cardNumber.replace(/(.{4})(?!$)/g, '$1-'));
  await choose('Month', '12');
  await choose('Year', String(new Date().getFullYear() + 1));
  await shown(page).getByLabel('Security code').fill('123');
  await choose('Wallet Name', 'Work');
  await expect(add).toBeDisabled();
  await shown(page).getByLabel('Card Name').fill('Harbour');

  // The answer gets lost, but not the card.
  await sandbox.post('faults', {
    path: 'wallet-card/add',
    kind: 'lose-answer',
    times: 1,
    account: account.userName,
  });
  await add.click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('Card added successfully')).toBeVisible();
  const card = shown(page).locator('app-parking-card').first();
  await expect(card).toContainText('Harbour');
  expect(await stored()).toEqual({ count: 12, wallet: 2 });

  await card.getByRole('button', { name: 'More options' }).click();
  await page.getByRole('button', { name: 'Change Card Wallet' }).click();
  await expect(page).toHaveURL(/\/change-card-wallet$/);
  await shown(page).locator('ion-select').click();
  await expect(page.getByRole('radio')).toHaveText(['Main wallet', /Family/, 'Weekend', 'Savings']);
  await page.getByRole('radio', { name: 'Savings' }).click();
  // Who goes back before the answer comes finds the change in the list all the same.
  const change = await holdBack(page, 'wallet-card/change-wallet-card');
  await shown(page).getByRole('button', { name: 'Update' }).click();
  await page.locator('ion-alert').getByRole('button', { name: 'Yes' }).click();
  await shown(page).locator('ion-back-button').click();
  await expect(shown(page).getByRole('button', { name: 'Add Rechargeable Card' })).toBeVisible();
  await expect(card).toContainText('Work');
  change();
  await expect(page.getByText('The wallet changed successfully')).toBeVisible();
  await expect(card).toContainText('Savings');
  expect(await stored()).toEqual({ count: 12, wallet: 4 });
});

test('what is bought on one tab shows on the page that another tab has kept open', async ({
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await signIn(page, account);
  await openTab(page, 'Vehicles');
  const card = shown(page).locator('app-vehicle').filter({ hasText: '55120' });
  await card.locator('app-vehicle-plate').click();
  await expect(page).toHaveURL(/\/details$/);
  await expect(shown(page).getByRole('button', { name: 'Pay for Parking' })).toBeVisible();

  await openTab(page, 'Home');
  await goTo(page, '/client/home/vehicles/pay-ticket-details');
  await shown(page).locator('app-external-vehicles-popup ion-item').click();
  await page.locator('ion-modal').getByText('55120').click();
  await shown(page).getByRole('button', { name: 'Standard' }).click();
  await shown(page).getByRole('button', { name: '2 Hour(s) 4 AED' }).click();
  await shown(page).getByRole('button', { name: 'Pay', exact: true }).click();
  await expect(page.getByText('Ticket paid successfully!')).toBeVisible();

  await openTab(page, 'Vehicles');
  await expect(page).toHaveURL(/\/details$/);
  await expect(shown(page).getByRole('timer')).toHaveText(/^1:59:/);
});
