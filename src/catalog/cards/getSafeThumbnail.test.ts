import { getSafeThumbnail } from './getSafeThumbnail';

test.each([
  [{ ageLimited: true }, false, false],
  [{ ageLimited: true }, true, true],
  [{ ageLimited: false }, false, true],
])(
  'a product with %j, while safe search is off (%s), shows its picture: %s',
  (product, isSafeSearchOff, isShown) => {
    const address = getSafeThumbnail(
      { ...product, mainImageUris: ['https://a/beer.png'] },
      isSafeSearchOff,
    );
    expect(address!.includes('beer')).toBe(isShown);
  },
);
