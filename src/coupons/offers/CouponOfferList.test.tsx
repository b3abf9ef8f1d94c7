import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { openScreen } from '../../navigation/openScreen';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { ItemStore } from '../../stores/ItemStore';
import { signInForTest } from '../../stores/signInForTest';
import { UserStore } from '../../stores/UserStore';
import { CouponOfferList } from './CouponOfferList';
import { couponPrice } from './couponPrice';

const backend = testBackend();

test.each([
  [3000, 0, 7000],
  [9899, 0, 101],
  [9990, 0, 100],
  [3000, 10_000, 7000],
  [3000, 10_001, undefined],
])('a coupon of %d won from %d won on leaves %s of 10,000', (value, minOrderPrice, price) => {
  const couponInfo = { discountType: 'amount' as const, value, minOrderPrice };
  const offer = { teamPurchasePrice: 10_000, couponInfo } as ItemCouponOffer;
  expect(couponPrice(offer)).toBe(price);
});

test('a coupon is claimed once, counts down on its card, and leaves when its time is over', async () => {
  await signInForTest(backend);
  const draw = () =>
    openScreen({ CouponDealScreen: () => <CouponOfferList isFrom="test" title="쿠폰" /> });
  await draw();
  const [button] = await screen.findAllByText('쿠폰 받기');
  const [offer] = ItemStore.itemCouponInfoList;
  await act(async () => {
    fireEvent.press(button!);
    fireEvent.press(button!);
  });
  await waitFor(() => expect(UserStore.couponsInfo).toHaveLength(1));
  await waitFor(() => expect(ItemStore.itemCouponInfoList[0]!.isReceived).toBe(true));
  expect(await backend.local('requests?path=/users/coupons/item-coupon')).toHaveLength(1);
  expect(ItemStore.itemCouponInfoList[0]!.downloadedCouponsNum).toBe(
    (offer!.downloadedCouponsNum ?? 0) + 1,
  );

  screen.unmount();
  // The list may have been loaded before its user signed in.
  ItemStore.setItemCouponInfoList([offer!]);
  await draw();
  const [coupon] = UserStore.couponsInfo;
  act(() => UserStore.setCouponsInfo([{ ...coupon!, expiresAt: new Date(Date.now() + 300) }]));
  screen.getByText('남은 시간');
  await waitFor(() => expect(UserStore.couponsInfo).toEqual([]));
});

test.each([
  ['stand above the others', 6, true, 1, 1],
  ['stand there once more where nothing hides them', 6, false, 1, 2],
  ['stand among the others when they are too few for a strip', 5, true, 0, 1],
])('the best offers %s', async (_where, count, hidesStripped, strips, places) => {
  await ItemStore.loadItemCouponInfoList(0);
  const best = ItemStore.itemCouponInfoList.slice(0, count);
  ItemStore.setHighDiscountRateCouponItems(best);
  await openScreen({
    CouponDealScreen: () => (
      <CouponOfferList hidesStripped={hidesStripped} isFrom="test" title="쿠폰" />
    ),
  });
  await waitFor(() => expect(screen.queryAllByText('선착순 할인 쿠폰!')).toHaveLength(strips));
  const title = best[0]!.itemTitle!;
  await waitFor(() => expect(screen.queryAllByText(title)).toHaveLength(places));
});
