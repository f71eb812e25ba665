/** Up to iOS 17 a canvas of more than 16.8 million pixels takes no picture, and the phones' cameras make larger ones. */
const mostPixelsOfAll = 12_000_000;
/** In a picture of so few pixels, such as one that a messenger has sent, small print would blur. */
const fewPixels = 2_000_000;

/** The picture upright, as a small JPEG. Fails for a format that the web view can't draw. */
export async function smallPicture(original: Blob, mostPixels = mostPixelsOfAll): Promise<File> {
  const image = new Image();
  const canvas = document.createElement('canvas');
  image.src = URL.createObjectURL(original);
  try {
    await image.decode();
    draw(image, canvas, mostPixels);
    const quality = canvas.width * canvas.height > fewPixels ? 0.2 : 0.8;
    const jpeg = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality));
    // So it is when the phone lacks the memory. A file made of it would hold the word "null".
    if (!jpeg) throw new Error('The picture is too large to be drawn.');
    return new File([jpeg], 'picture.jpeg', { type: jpeg.type });
  } finally {
    URL.revokeObjectURL(image.src);
    // An iPhone gives the memory of a canvas free late, and has little of it.
    canvas.width = canvas.height = 0;
  }
}

function draw(image: HTMLImageElement, canvas: HTMLCanvasElement, mostPixels: number): void {
  const { naturalWidth, naturalHeight } = image;
  const scale = Math.min(1, Math.sqrt(mostPixels / (naturalWidth * naturalHeight)));
  canvas.width = Math.floor(naturalWidth * scale);
  canvas.height = Math.floor(naturalHeight * scale);
  const context = canvas.getContext('2d')!;
  // What is transparent would turn black.
  context.fillStyle = 'white';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
}
