/*
 * Runs the phone's camera and document picker against a mocked file picker, and checks which picks
 * are read, shrunk, converted or turned away. Fetch, Image and the canvas are replaced as well, so
 * that no picture is really decoded: the tests steer decode, hasMemory and the picker's answers,
 * then look at the file returned and the calls made. A second group checks pathWithin, on which
 * the removal of copies depends.
 */
import { PhoneCamera, PhoneDocumentPicker, pathWithin } from './media';

/**
 * The mock below is lifted above the imports, so what its factory hands out has to be made just as
 * early.
 */
const filePicker = vi.hoisted(() => ({
  pickFiles: vi.fn(),
  pickImages: vi.fn(),
  convertHeicToJpeg: vi.fn(),
}));
const chosen = { path: 'file:///caches/1.HEIC', webPath: 'http://localhost/caches/1.HEIC' };
vi.mock('@capawesome/capacitor-file-picker', () => ({ FilePicker: filePicker }));

describe('what was picked on a phone', () => {
  const decode = vi.fn();
  const read = vi.fn();
  let hasMemory: boolean;
  let drawn: number[];

  beforeEach(() => {
    // This also drops the answers that a test has set, so the defaults have to follow it.
    vi.resetAllMocks();
    // A new reply for each call, as a body can be read only once and a conversion fetches a second
    // time.
    read.mockImplementation(async () => new Response('picked'));
    filePicker.pickImages.mockResolvedValue({ files: [chosen] });
    hasMemory = true;
    vi.stubGlobal('fetch', read);
    // An ordinary function, since an arrow function can't be called with "new". The object it
    // returns stands in for the image.
    vi.stubGlobal('Image', function () {
      return { naturalWidth: 6000, naturalHeight: 4000, decode };
    });
    const { prototype } = HTMLCanvasElement;
    vi.spyOn(prototype, 'getContext').mockReturnValue({ fillRect: vi.fn(), drawImage: vi.fn() } as never);
    vi.spyOn(prototype, 'toBlob').mockImplementation(function (this: HTMLCanvasElement, take, type) {
      drawn = [this.width, this.height];
      take(hasMemory ? new Blob(['drawn'], { type }) : null);
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  it('is drawn no larger than any iPhone can', async () => {
    // Both sides shrink by about 0.707, which keeps the ratio of 3 to 2: 24 million pixels become
    // just under 12 million.
    expect((await new PhoneCamera().takePicture('library'))?.type).toBe('image/jpeg');
    expect(drawn).toEqual([4242, 2828]);
  });

  it('is converted by the phone where the web view can’t draw it', async () => {
    // Only the first drawing fails. The converted file goes through the same steps and is drawn.
    decode.mockRejectedValueOnce(new Error('HEIC'));
    filePicker.convertHeicToJpeg.mockResolvedValue({ path: '/caches/1.jpeg' });
    expect((await new PhoneCamera().takePicture('library'))?.type).toBe('image/jpeg');
    expect(filePicker.convertHeicToJpeg).toHaveBeenCalledWith({ path: chosen.path });
    expect(read).toHaveBeenLastCalledWith('/caches/1.jpeg');
  });

  it('is no picture when the phone lacks the memory to draw it', async () => {
    // The drawing of the original fails, which leads to the conversion, and that of the converted
    // file fails too. Nothing catches the second failure, so the caller hears of it.
    hasMemory = false;
    filePicker.convertHeicToJpeg.mockResolvedValue({ path: '/caches/1.jpeg' });
    await expect(new PhoneCamera().takePicture('library')).rejects.toThrow();
  });

  // Under the limit of 2, a size of 1e6 passes while 5e6 doesn't. The scan keeps its name because
  // it isn't drawn anew.
  it.each([
    ['a small scan as it is', 'scan.png', 'image/png', 1e6, 'scan.png'],
    ['a large photo as a small one', '1.jpg', 'image/jpeg', 5e6, 'picture.jpeg'],
    ['a large document not at all', 'book.pdf', 'application/pdf', 3e8, undefined],
  ])('takes %s from the documents', async (_, name, mimeType, size, taken) => {
    filePicker.pickFiles.mockResolvedValue({ files: [{ name, mimeType, size, path: '/1', webPath: '/1' }] });
    const file = await new PhoneDocumentPicker().pick(2);
    expect(file instanceof File ? file.name : file).toBe(taken ?? 'too large');
    // A document that is turned away must not even be fetched.
    expect(read).toHaveBeenCalledTimes(taken ? 1 : 0);
  });
});

// What pathWithin returns gets deleted, so a wrong match could cost users a file of their own.
describe('a copy in the app’s own folder', () => {
  const android = 'file:///data/user/0/app/cache';
  const iPhone = 'file:///var/mobile/Application/7/Library/Caches/';

  // Only addresses are decoded: "%20" becomes a space, while the bare path keeps its "5%", on
  // which decoding would throw. The folder is compared with a slash at its end, which rules out
  // both "cache2" and the folder itself.
  it.each([
    ['Android’s camera', android, '/data/user/0/app/cache/5%.jpg', '5%.jpg'],
    ['an iPhone’s document', iPhone, `${iPhone}0A/My%20ID.pdf`, '0A/My ID.pdf'],
    ['a folder by its other name', iPhone, iPhone.replace('/var', '/private/var') + 'a.jpg', 'a.jpg'],
    ['an original in the gallery', android, '/storage/emulated/0/DCIM/a.jpg', undefined],
    ['a document that is no file', android, 'content://documents/7', undefined],
    ['a folder that only begins alike', android, '/data/user/0/app/cache2/a.jpg', undefined],
    ['the folder itself', android, android, undefined],
  ])('%s', (_, folder, file, path) => expect(pathWithin(folder, file)).toBe(path));
});
