import { AppConfig } from '../../config/AppConfig';
import { getSafeThumbnail } from './getSafeThumbnail';
import { resize } from './resize';

const ownPicture = `${AppConfig.pictureCdnUrl}wine.png`;
const placeholder = AppConfig.ageLimitThumbnailUrl;

test.each([
  ['the image of an ordinary product', false, false, ownPicture],
  ['a placeholder for an age-limited product', true, false, placeholder],
  ['the image of an age-limited product if safe search is off', true, true, ownPicture],
])('returns %s', (_label, isAgeLimited, isSafeSearchOff, shown) => {
  const product = { isAgeLimited, mainImageUris: [ownPicture, 'second.png'] };
  expect(getSafeThumbnail(product, isSafeSearchOff)).toBe(resize(shown, 360));
});

test('returns undefined for a product without images', () => {
  expect(getSafeThumbnail({ mainImageUris: [] })).toBeUndefined();
});
