import { AppConfig } from '../config/AppConfig';
import { productPageUrl } from './productPageUrl';

test('puts the route params into the URL, but only some fields of `itemInfo`', () => {
  const address = productPageUrl({
    itemId: 'abc/1',
    isFrom: '검색 & 추천',
    teamDealId: undefined,
    itemInfo: { skuId: '7', recoMeta: { r: 1 }, adInfo: null },
  });
  const [page, data] = address.split('?data=');
  expect(page).toBe(`${AppConfig.shopUrl}/product/abc%2F1`);
  expect(decodeURIComponent(data!)).toBe(
    '{"isFrom":"검색 & 추천","itemInfo":{"adInfo":null,"recoMeta":{"r":1}}}',
  );
});
