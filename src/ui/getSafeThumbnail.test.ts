import { AppConfig } from '../config/AppConfig';
import { getSafeThumbnail } from './getSafeThumbnail';
import { resize } from './resize';

const ownPicture = `${AppConfig.pictureCdnUrl}wine.png`;
const placeholder = AppConfig.ageLimitThumbnailUrl;

test.each([
  { isAgeLimited: false, isSafeSearchOff: false, shown: ownPicture },
  { isAgeLimited: true, isSafeSearchOff: false, shown: placeholder },
  { isAgeLimited: true, isSafeSearchOff: true, shown: ownPicture },
])(
  'isAgeLimited $isAgeLimited, isSafeSearchOff $isSafeSearchOff: shows $shown',
  ({ isAgeLimited, isSafeSearchOff, shown }) => {
    const product = { isAgeLimited, mainImageUris: [ownPicture, 'second.png'] };
    expect(getSafeThumbnail(product, isSafeSearchOff)).toBe(resize(shown, 360));
  },
);

test('returns undefined for a product without pictures', () => {
  expect(getSafeThumbnail({ mainImageUris: [] })).toBeUndefined();
});
