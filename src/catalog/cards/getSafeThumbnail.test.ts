import { getSafeThumbnail } from './getSafeThumbnail';

test.each([
  [{ ageLimited: true }, false, false],
  [{ ageLimited: true }, true, true],
  [{ ageLimited: false }, false, true],
])(
  'the picture of %j, with safe search off (%s), is shown: %s',
  (product, isSafeSearchOff, isShown) => {
    const address = getSafeThumbnail(
      { ...product, mainImageUris: ['https://a/beer.png'] },
      isSafeSearchOff,
    );
    expect(address!.includes('beer')).toBe(isShown);
  },
);
