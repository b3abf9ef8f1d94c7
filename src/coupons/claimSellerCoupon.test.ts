import { products } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import type { ItemCoupon } from '../stores/item/itemState';
import { setUpRequestSession } from '../stores/setUpRequestSession';
import { startSessionForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { claimSellerCoupon } from './claimSellerCoupon';

const backend = testBackend();
beforeAll(setUpRequestSession);
afterEach(() => jest.restoreAllMocks());
beforeEach(async () => {
  await startSessionForTest(backend);
});

test('claims a coupon as often as the seller allows, and then reports a failure', async () => {
  backend.allowErrors('/users/coupons/item-coupon');
  const { _id } = products.find(({ itemIndex, deal }) => itemIndex % 24 === 4 && deal === null)!;
  await ItemStore.loadCouponInfos(_id);
  const offer = () => ItemStore.itemCouponsInfo[0]!;
  const claim = async () => {
    const { message } = await claimSellerCoupon(_id, offer());
    return [message.split('\n')[0], offer().isReceived, UserStore.couponsInfo.length];
  };
  const previousCount = (await UserStore.loadUserCoupons())!.length;
  expect(await claim()).toEqual(['쿠폰 발급이 1 건 완료되었어요', false, previousCount + 1]);
  expect(await claim()).toEqual(['쿠폰 발급이 2 건 완료되었어요', true, previousCount + 2]);
  expect(await claim()).toEqual([
    '쿠폰 발급에 실패했어요. 다시 시도해주세요.',
    true,
    previousCount + 2,
  ]);
});

test("reports the number of claimed coupons even if the backend doesn't return them yet", async () => {
  const { _id } = products.find(({ itemIndex, deal }) => itemIndex % 24 === 4 && deal === null)!;
  await backend.callLocalApi('rules', { path: '/users/seller-item-coupon', body: { data: [] } });
  await ItemStore.loadCouponInfos(_id);
  const [offer] = ItemStore.itemCouponsInfo;
  for (const count of [1, 2])
    expect((await claimSellerCoupon(_id, offer!)).message).toContain(`발급이 ${count} 건`);
  await ItemStore.loadCouponInfos(_id);
  expect(ItemStore.itemCouponsInfo[0]!.isReceived).toBe(true);
});

test('the success message counts only coupons of the claimed offer', async () => {
  const couponOf = (sellerMarketingId: string) => ({ couponInfo: { sellerMarketingId } });
  jest.spyOn(BackendApis, 'issueSellerItemCoupon').mockResolvedValue({ status: 200 } as never);
  const data = [couponOf('other'), couponOf('offer'), couponOf('other')];
  jest
    .spyOn(BackendApis, 'getSellerItemCouponInfo')
    .mockResolvedValue({ status: 200, data } as never);
  const offer = { _id: 'offer', couponInfo: { userDownloadCap: 3 } } as ItemCoupon;
  const { message } = await claimSellerCoupon('apple', offer);
  expect(message).toContain('쿠폰 발급이 1 건 완료되었어요');
});
