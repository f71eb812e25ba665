import { pathWithin } from './media';

describe('a copy in the app’s own folder', () => {
  const android = 'file:///data/user/0/app/cache';
  const iPhone = 'file:///var/mobile/Application/7/Library/Caches/';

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
