import type { Fine } from '@app/models/fine.model';
import { amountBeforeDiscount, fineDescription } from './fines';

describe('fines', () => {
  const parking = { pvtNum: '9000000001', contraDescAra: 'الوقوف بدون تذكرة', contraDescEnu: 'No ticket' };
  const single = {
    id: 7,
    fineDescriptionArabic: 'المرور من بوابة',
    fineDescriptionEnglish: 'Passing a gate',
  };

  it.each<[string, string, string, Partial<Fine>]>([
    ['a parking fine', 'ar', 'الوقوف بدون تذكرة', parking],
    ['a parking fine', 'fr', 'No ticket', parking],
    ['a toll fine read alone', 'ar', 'المرور من بوابة', single],
    ['a toll fine read alone', 'ur', 'Passing a gate', single],
    ['a listed toll fine', 'ar', 'كما أرسلت', { id: 7, description: 'كما أرسلت' }],
  ])('describes %s in "%s"', (_, language, text, fine) =>
    expect(fineDescription(fine as Fine, language)).toBe(text),
  );

  it.each([
    [100, 75, 100],
    [200, 200, undefined],
    [100, 0, undefined],
    [100, null, undefined],
  ])('strikes of %s AED, now %s, the price %s', (amount, amountAfterDiscount, struck) =>
    expect(amountBeforeDiscount({ amount, amountAfterDiscount } as Fine)).toBe(struck),
  );
});
