/*
 * Plays three journeys in which a user attaches files to an exemption request: a camera photo, a
 * gallery picture, and on WebKit a library picture with a document. Each journey first gives the
 * simulated phone plug-ins that answer with files put there by phone.keep, then fills in the form,
 * attaches, looks at the picture and sends. What the sandbox stored is checked last, together with
 * which files are still on the phone.
 */
import type { Browser, Locator, Page } from '@playwright/test';
import { basename } from 'node:path';
import { type Account, expect, goTo, pick, type Sandbox, shown, signIn } from '../sandbox';
import { onWebKit, type Phone, test } from './phone';
import { develop, takePhoto } from './photo';

async function askForExemption(page: Page, account: Account): Promise<void> {
  await signIn(page, account);
  await goTo(page, '/client/requests/submit-request');
  // A sheet that closes takes the focus with it.
  await shown(page).getByLabel('Description').fill('I have retired.');
  await pick(page, 'Service', 'Exemption');
  await pick(page, 'Sub Service', 'Exemption Due to Retirement');
  await shown(page).locator('app-vehicle-plate-popup').click();
  await page.locator('app-vehicle-list-modal').getByRole('button', { name: '48213' }).click();
}

const row = (page: Page, document: string) =>
  shown(page).locator('app-attachment-slot').filter({ hasText: document });

async function attach(slot: Locator, kind: string): Promise<void> {
  await slot.getByRole('button', { name: 'Attach a file' }).click();
  await slot.getByRole('button', { name: kind }).click();
}

/** What the system's picker gives. On an iPhone it leaves a copy in the app's folder. */
function picked(phone: Phone, path: string, mimeType: string, content: Buffer) {
  const told = { name: basename(path), mimeType, size: content.length, modifiedAt: 0 };
  // A plain path becomes a file address with its blanks encoded, so My licence.pdf is told as
  // My%20licence.pdf; a content address goes through unchanged. phone.keep gets the raw path, as
  // phone.has must later find the file by it.
  const address = path.startsWith('/') ? `file://${encodeURI(path)}` : path;
  return { files: [{ ...told, path: address, webPath: phone.keep(path, content) }] };
}

/** The user gives the first choice up. */
function atSecondTry(choose: () => object): () => object {
  let isFirst = true;
  return () => {
    if (!isFirst) return choose();
    isFirst = false;
    // A plain object will do, since Phone.take catches it and passes its message on as the
    // plug-in's refusal. The flag is already down by then, so the second call reaches choose.
    throw { message: 'pickFiles canceled.' };
  };
}

async function attachFromGallery(page: Page, slot: Locator): Promise<void> {
  await attach(slot, 'Picture');
  await page.getByRole('button', { name: 'Load From Gallery' }).click();
  // Waits until no sheet is left, whether the picker gave a picture or was cancelled; a second
  // attempt would otherwise look for its buttons while the old sheet is still open.
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
}

/** The picture in the dialog, which must be there and upright. */
async function look(page: Page, slot: Locator): Promise<void> {
  const view = slot.getByRole('button', { name: 'View' });
  // So many pixels take their time.
  await expect(view).toBeVisible({ timeout: 30_000 });
  await view.click();
  const picture = page.getByRole('alertdialog').getByRole('img');
  await expect(picture).toBeVisible();
  // The natural size is measured, which no styling can change: a picture 3 wide and 4 high gives
  // 1.333, one lying on its side 0.75.
  expect(
    await picture.evaluate((seen: HTMLImageElement) => seen.naturalHeight / seen.naturalWidth),
  ).toBeCloseTo(4 / 3);
  await page.getByRole('button', { name: 'Ok' }).click();
}

async function send(page: Page, sandbox: Sandbox, account: Account): Promise<{ content: string }[]> {
  await shown(page).getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  // The state is read just once, without retrying, so the list must show the new request first.
  // The iPhone journey relies on the order of the files, picture before licence.
  await expect(shown(page).locator('app-exemptions article').first()).toContainText('New');
  return (await sandbox.state(account)).accounts[0].requests[0].files;
}

/** Small enough for every form, and yet as large as small print needs it. */
async function expectGoodPicture(browser: Browser, { content }: { content: string }): Promise<void> {
  const picture = Buffer.from(content, 'base64');
  // Measured after decoding, as base64 is a third longer: the picture itself must stay below
  // 2,097,152 bytes.
  expect(picture.length).toBeLessThan(2 * 1024 * 1024);
  const { width, ...colours } = await develop(browser, picture);
  expect(width).toBeGreaterThan(2900);
  expect(colours).toEqual({ above: 'red', below: 'blue' });
}

test('Android: a photo of the camera is attached, seen and sent', async ({
  browser,
  page,
  phone,
  sandbox,
}) => {
  const account = await sandbox.account();
  const photo = await takePhoto(browser);
  const uri = `${phone.folders['CACHE']}/PIC_20260601_093000.jpg`;
  phone.plugIns.Camera = {
    // Without the coarse preview that comes along.
    takePhoto: () => ({ type: 0, uri, webPath: phone.keep(uri, photo), saved: false }),
  };
  await askForExemption(page, account);
  const slot = row(page, 'Pension certificate');
  await attach(slot, 'Picture');
  await page.getByRole('button', { name: 'Use Camera' }).click();
  await look(page, slot);
  const [file] = await send(page, sandbox, account);
  await expectGoodPicture(browser, file);
  // The camera's file lies in the app's cache folder, so it must be gone once the request is sent.
  expect(phone.has(uri)).toBe(false);
});

test('Android: a picture of the gallery is attached, seen and sent', async ({
  browser,
  page,
  phone,
  sandbox,
}) => {
  const account = await sandbox.account();
  const photo = await takePhoto(browser);
  const original = 'content://media/picker/0/com.android.providers.media.photopicker/media/1000000033';
  phone.plugIns.FilePicker = {
    pickImages: atSecondTry(() => picked(phone, original, 'image/jpeg', photo)),
  };
  await askForExemption(page, account);
  const slot = row(page, 'Pension certificate');
  await attachFromGallery(page, slot);
  await attachFromGallery(page, slot);
  await look(page, slot);
  const [file] = await send(page, sandbox, account);
  await expectGoodPicture(browser, file);
  // This address belongs to the gallery, not to the app's folders: the user's own picture must
  // outlive the request.
  expect(phone.has(original)).toBe(true);
});

onWebKit(
  'iPhone: a picture of the library and a document are attached, seen and sent',
  async ({ browser, page, phone, sandbox }) => {
    const account = await sandbox.account();
    const photo = await takePhoto(browser);
    const copy = `${phone.folders['CACHE']}/5F/IMG_0042.HEIC`;
    const converted = `${phone.folders['CACHE']}/60/IMG_0042.jpeg`;
    const document = `${phone.folders['CACHE']}/61/My licence.pdf`;
    phone.plugIns.FilePicker = {
      // This engine draws it as little as that of iOS 16.
      pickImages: atSecondTry(() => picked(phone, copy, 'image/heic', Buffer.from('\0\0\0\x18ftypheic'))),
      convertHeicToJpeg: () => {
        // The converted file comes into being only when the app asks for it. The picked one holds
        // just 12 bytes, so the checks of size and colours can pass only with this photo.
        phone.keep(converted, photo);
        return { path: `file://${converted}` };
      },
      pickFiles: () => picked(phone, document, 'application/pdf', Buffer.from('%PDF-1.4')),
    };
    await askForExemption(page, account);
    const slot = row(page, 'Pension certificate');
    await attachFromGallery(page, slot);
    await attachFromGallery(page, slot);
    await look(page, slot);
    await attach(row(page, 'Vehicle licence'), 'Document');
    await expect(row(page, 'Vehicle licence').getByRole('button', { name: 'View' })).toBeVisible();
    const [picture, licence] = await send(page, sandbox, account);
    await expectGoodPicture(browser, picture);
    expect(atob(licence.content)).toBe('%PDF-1.4');
    expect([copy, converted, document].map(path => phone.has(path))).toEqual([false, false, false]);
  },
);
