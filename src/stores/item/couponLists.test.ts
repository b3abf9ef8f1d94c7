/*
 * Checks through `ItemStore` how coupon responses become the lists that the app keeps. The first
 * test compares the limits for normal and deal coupons, and the second covers unusable entries and
 * the end of the list.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { ItemStore } from '../ItemStore';

const backend = testBackend();

const rule = (path: string, data: object, times?: number) =>
  backend.callLocalApi('rules', { path, times, body: { status: 200, data } });

const value = 1000;

test("marks coupons that the user can't receive again", async () => {
  // One claim each is simulated for "once" and "twice". Without a cap the limit is 1, so "once" is
  // used up, while "twice" has 1 of 2. With a deal type the limit is 1 for both. "over" is dropped
  // because it isn't ongoing.
  const offers = [
    { _id: 'once', couponInfo: { value, onGoing: true } },
    { _id: 'twice', couponInfo: { value, onGoing: true, userDownloadCap: 2 } },
    { _id: 'over', couponInfo: { value, onGoing: false } },
  ];
  const base = '/items/seller-marketing/coupon-marketing';
  await rule(`${base}/infoV2`, offers);
  await rule(`${base}/deal-coupons`, offers);
  await rule(
    '/users/seller-item-coupon',
    ['once', 'twice'].map((sellerMarketingId) => ({ couponInfo: { sellerMarketingId } })),
  );
  const received = () =>
    ItemStore.itemCouponsInfo.map(({ _id, isReceived }) => `${_id} ${isReceived}`);

  await ItemStore.loadCouponInfos('apple');
  expect(received()).toEqual(['once true', 'twice false']);
  await ItemStore.loadCouponInfos('apple', 'timeDeal');
  expect(received()).toEqual(['once true', 'twice true']);
});

test('removes invalid entries from the coupon list', async () => {
  const onEmpty = jest.fn();
  const couponInfo = { discountType: 'amount', value };
  const offer = { _id: 'offer', itemId: 'apple', itemTitle: '사과', couponInfo };
  await rule('/items/coupon-marketing/itemInfoListV2', [{}, null, offer], 1);
  expect(await ItemStore.loadItemCouponInfoList(0)).toEqual({ status: 200, data: [offer] });
  // The first rule was valid for one request, so this empty page answers the second.
  await rule('/items/coupon-marketing/itemInfoListV2', []);
  expect(await ItemStore.loadItemCouponInfoList(0, onEmpty)).toEqual({ status: 201 });
  expect(onEmpty).toHaveBeenCalledWith(0);
});
