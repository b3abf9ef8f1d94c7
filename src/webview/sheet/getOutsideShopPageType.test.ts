/*
 * Checks how addresses in another shop are sorted into page types, including near misses and a
 * missing address.
 */
import { getOutsideShopPageType } from './getOutsideShopPageType';

const shop = 'https://shop.example';

// A query after `/contact` makes the address an ordinary product page, because the contact pattern
// must match at the very end.
test.each([
  [`${shop}/smart-store/farm/products/123`, 'PDP'],
  [`${shop}/smart-store/farm/products/123?from=list`, 'PDP'],
  [`${shop}/smart-store/farm/products/123/contact`, 'PDP_DETAIL'],
  [`${shop}/smart-store/farm/products/123/contact?a=1`, 'PDP'],
  [`${shop}/brand-store/farm/products/123/contact`, 'PDP'],
  [`${shop}/smart-store/farm/products/all`, 'OTHER'],
  [`${shop}/outside-shopping/search?query=a`, 'PLP'],
  [`${shop}/outside-search/all`, 'PLP'],
  [`${shop}/outside-shopping`, 'OTHER'],
  [undefined, 'OTHER'],
])('the page at %s has the type %s', (address, expected) => {
  expect(getOutsideShopPageType(address)).toBe(expected);
});
