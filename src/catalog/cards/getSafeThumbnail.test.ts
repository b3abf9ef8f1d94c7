/*
 * Checks when a thumbnail still shows the product's own picture: only an age limit combined with
 * active safe search hides it.
 */
import { getSafeThumbnail } from './getSafeThumbnail';

test.each([
  ['hides the image of an age-limited product', { ageLimited: true }, false, false],
  [
    'shows the image of an age-limited product if safe search is off',
    { ageLimited: true },
    true,
    true,
  ],
  ['shows the image of any other product', { ageLimited: false }, false, true],
])('%s', (_label, product, isSafeSearchOff, isShown) => {
  const address = getSafeThumbnail(
    { ...product, mainImageUris: ['https://a/beer.png'] },
    isSafeSearchOff,
  );
  // Looks for the file name, so the test doesn't depend on the address of the replacement.
  expect(address!.includes('beer')).toBe(isShown);
});
