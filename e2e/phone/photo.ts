import type { Browser } from '@playwright/test';

/**
 * A photo of 12 million pixels as a camera keeps it: megabytes of JPEG that lie on their side, and a note (EXIF) that
 * says how to turn them. Upright it is red above and blue below.
 */
export async function takePhoto(browser: Browser): Promise<Buffer> {
  const page = await browser.newPage();
  const content = await page.evaluate(async () => {
    const canvas = new OffscreenCanvas(4032, 3024);
    const context = canvas.getContext('2d')!;
    context.fillStyle = 'red';
    context.fillRect(0, 0, 2016, 3024);
    context.fillStyle = 'blue';
    context.fillRect(2016, 0, 2016, 3024);
    // Fine grain, without which the file would be small.
    const grain = new ImageData(256, 256);
    for (let at = 0; at < grain.data.length; at++) grain.data[at] = Math.random() * 128;
    context.fillStyle = context.createPattern(await createImageBitmap(grain), 'repeat')!;
    context.fillRect(0, 0, 4032, 3024);
    const file = await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
    return new Promise<string>(resolve => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result as string);
      reader.readAsDataURL(file);
    });
  });
  await page.close();
  const jpeg = Buffer.from(content.split(',')[1], 'base64');
  return Buffer.concat([jpeg.subarray(0, 2), turnedBy90Degrees, jpeg.subarray(2)]);
}

const turnedBy90Degrees = Buffer.from(
  'ffe10022457869660000' + '4d4d002a00000008' + '0001' + '011200030000000100060000' + '00000000',
  'hex',
);

/** What a picture shows to who doesn't know such notes. */
export async function develop(browser: Browser, jpeg: Buffer) {
  const bare = Buffer.from(jpeg.toString('latin1').replace('Exif', 'none'), 'latin1');
  const page = await browser.newPage();
  const seen = await page.evaluate(async content => {
    const file = await (await fetch(`data:image/jpeg;base64,${content}`)).blob();
    const picture = await createImageBitmap(file);
    const { width, height } = picture;
    const context = new OffscreenCanvas(1, 2).getContext('2d')!;
    // Its left side alone tells how it lies.
    context.drawImage(picture, 0, 0, width / 4, height, 0, 0, 1, 2);
    const colour = (y: number) => {
      const [red, , blue] = context.getImageData(0, y, 1, 1).data;
      return red > blue ? 'red' : 'blue';
    };
    return { width, above: colour(0), below: colour(1) };
  }, bare.toString('base64'));
  await page.close();
  return seen;
}
