/*
 * Tests the coupon offers from the price calculation up to the whole screen, against a local test
 * backend. Most tests fill the stores first, open a screen, press or wait, and then compare the
 * stores, the texts or the route. Some use backend rules to delay or replace responses, and others
 * move the clock to make coupons expire or data stale. Stores and the clock are shared state, so
 * the tests set up what they need before they render.
 */
import { FlashList } from '@shopify/flash-list';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setDateOffset } from '../../../backend/setDateOffset';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import type { ItemCouponOffer } from '../../net/endpoints/deals';
import { autoDismissDialogs } from '../../platform/pressInTest';
import { ItemStore } from '../../stores/ItemStore';
import { ModalStore } from '../../stores/ModalStore';
import { readServerClock } from '../../stores/serverClock';
import { signInForTest } from '../../stores/signInForTest';
import { handleAppForeground, recordAppBackground } from '../../stores/sync/resume';
import { ToastStore } from '../../stores/ToastStore';
import { UserStore } from '../../stores/UserStore';
import { CouponDealScreen } from '../CouponDealScreen';
import { CouponOfferList } from './CouponOfferList';
import { DownloadableCouponComponent } from './DownloadableCouponComponent';
import { getPriceWithCoupon } from './getPriceWithCoupon';
import { HighDiscountRateCouponItemComponent } from './HighDiscountRateCouponItemComponent';

const backend = testBackend();
// Spies and the shifted clock would otherwise leak into the next test.
afterEach(() => {
  jest.restoreAllMocks();
  setDateOffset(0);
});

// The product costs 10,000 won. A value of 9,990 would leave 10 won, which is raised to 100, while
// 9,899 leaves 101 and stays as it is. A minimum order of 10,000 is met, but 10,001 is not.
test.each([
  ['is reduced by the value of the coupon', 3000, 0, 7000],
  ['is reduced by the full value if the result is above 100 won', 9899, 0, 101],
  ['is never below 100 won', 9990, 0, 100],
  ['is reduced if the product costs exactly the minimum order', 3000, 10_000, 7000],
  ["doesn't exist if the product costs less than the minimum order", 3000, 10_001, undefined],
])('the price with a coupon %s', (_label, value, minOrderPrice, price) => {
  const couponInfo = { discountType: 'amount' as const, value, minOrderPrice };
  const offer = { teamPurchasePrice: 10_000, couponInfo } as ItemCouponOffer;
  expect(getPriceWithCoupon(offer)).toBe(price);
  // Without a team price there is nothing to subtract from, whatever the coupon is worth.
  expect(getPriceWithCoupon({ ...offer, teamPurchasePrice: undefined })).toBe(undefined);
});

// Covers the life of one coupon in three steps: a double press, a new visit to the list, and the
// moment of expiry.
test('claims a coupon once, shows its countdown, and removes it when it expires', async () => {
  await signInForTest(backend);
  const renderList = () =>
    openScreen({ CouponDealScreen: () => <CouponOfferList isFrom="test" title="쿠폰" /> });
  await renderList();
  const [button] = await screen.findAllByText('쿠폰 받기');
  const [offer] = ItemStore.itemCouponInfoList;
  // Both presses happen in one `act`, so the second arrives before the button can change. The
  // request count below shows that only one claim is sent.
  await act(async () => {
    fireEvent.press(button!);
    fireEvent.press(button!);
  });
  await waitFor(() => expect(UserStore.couponsInfo).toHaveLength(1));
  await waitFor(() => expect(ItemStore.itemCouponInfoList[0]!.isReceived).toBe(true));
  expect(await backend.callLocalApi('requests?path=/users/coupons/item-coupon')).toHaveLength(1);
  // `offer` was read before the presses, so its count is the one to compare with. A missing count
  // is taken as 0.
  expect(ItemStore.itemCouponInfoList[0]!.downloadedCouponsNum).toBe(
    (offer!.downloadedCouponsNum ?? 0) + 1,
  );

  screen.unmount();
  // Puts back the offer as it was before the claim. The countdown must then come from the coupon
  // that the user owns, not from the flag that the claim set on the offer.
  ItemStore.setItemCouponInfoList([offer!]);
  await renderList();
  screen.getByText('남은 시간');
  // First loads the server's time.
  await readServerClock();
  // The offset is in milliseconds and moves the clock to the exact moment when the coupon ends.
  setDateOffset(new Date(UserStore.couponsInfo[0]!.expiresAt).getTime() - Date.now());
  await waitFor(() => expect(UserStore.couponsInfo).toEqual([]));
});

test('loads more offers at the end of the list', async () => {
  await openScreen({ Coupons: () => <CouponOfferList isFrom="test" title="쿠폰" /> });
  await screen.findAllByText('쿠폰 받기');
  const { length } = ItemStore.itemCouponInfoList;
  // Nothing scrolls in the test, so it calls the list's handler directly.
  await act(async () => screen.UNSAFE_getByType(FlashList).props.onEndReached?.());
  await waitFor(() => expect(ItemStore.itemCouponInfoList.length).toBeGreaterThan(length));
});

// Needs two pages, because a refetch of just the first one would leave the later offers with old
// prices.
test('refetches all loaded offers after a night in the background', async () => {
  await signInForTest(backend);
  await ItemStore.loadHighDiscountRateCouponItems();
  await ItemStore.loadItemCouponInfoList(0);
  // Starts at the current length, so it asks for the page after the first.
  await ItemStore.loadItemCouponInfoList(ItemStore.itemCouponInfoList.length);
  const prices = () =>
    [...ItemStore.highDiscountRateCouponItems, ...ItemStore.itemCouponInfoList].map(
      ({ teamPurchasePrice }) => teamPurchasePrice,
    );
  const today = prices();
  // 100 won stands for an outdated price. Only a refetch can bring back the prices in `today`, for
  // the strip as well as for both pages of the list.
  const reduced = (offer: ItemCouponOffer) => ({ ...offer, teamPurchasePrice: 100 });
  ItemStore.setHighDiscountRateCouponItems(ItemStore.highDiscountRateCouponItems.map(reduced));
  ItemStore.setItemCouponInfoList(ItemStore.itemCouponInfoList.map(reduced));

  // The background time has to be recorded before the clock moves, so that the app sees an absence
  // of eight hours when it returns.
  recordAppBackground();
  setDateOffset(8 * 3_600_000);
  await handleAppForeground();
  await openScreen({ CouponDealScreen });
  await waitFor(() => expect(prices()).toEqual(today));
});

// The numbers are the count of best offers, then the expected strips, then how often the first
// title is on the screen. The strip needs six offers: with five there is none, and the list must
// keep its offers even though `hidesStripOffers` is set.
test.each([
  ['only in a strip', 6, true, 1, 1],
  ["in a strip and in the list, if `hidesStripOffers` isn't set", 6, false, 1, 2],
  ['only in the list, if they are too few for a strip', 5, true, 0, 1],
])('shows the best offers %s', async (_label, count, hidesStripped, stripCount, titleCount) => {
  await ItemStore.loadItemCouponInfoList(0);
  // The best offers are the first ones of the list, so each could appear twice.
  const bestOffers = ItemStore.itemCouponInfoList.slice(0, count);
  ItemStore.setHighDiscountRateCouponItems(bestOffers);
  await openScreen({
    CouponDealScreen: () => (
      <CouponOfferList hidesStripOffers={hidesStripped} isFrom="test" title="쿠폰" />
    ),
    ProductDetailScreen: null,
  });
  await waitFor(() => expect(screen.queryAllByText('선착순 할인 쿠폰!').length).toBe(stripCount));
  const title = bestOffers[0]!.itemTitle!;
  await waitFor(() => expect(screen.queryAllByText(title).length).toBe(titleCount));
  // The first match is in the strip or in the list, depending on the case. A press on either must
  // lead to the product and name the screen it came from.
  await act(async () => fireEvent.press(screen.getAllByText(title)[0]!));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: bestOffers[0]!.itemId, enteringComponent: 'CouponDealScreen' },
  });
});

// The list's own offers are in the store from the start, so only the strip can hold them back.
test('shows no offers until the strip with the highest discounts has loaded', async () => {
  await ItemStore.loadItemCouponInfoList(0);
  const path = '/items/coupon-marketing/highDiscountRateCouponItemsV2';
  // The backend holds this request until the rules are deleted below, which keeps the strip in its
  // loading state for as long as the test needs.
  await backend.callLocalApi('rules', { path, hold: true });
  await openScreen({ CouponDealScreen });
  await screen.findByText('실시간 인기 쿠폰!');
  // The title is already visible at this point, so the missing buttons don't just mean that the
  // screen hasn't been drawn.
  expect(screen.queryByText('쿠폰 받기')).toBeNull();
  await backend.call('DELETE', '/__local/rules');
  await screen.findAllByText('쿠폰 받기');
  screen.getByText('선착순 할인 쿠폰!');
});

// The link asks for the coupon `told`. The columns are the ID of the coupon that the backend
// returns, the status of the response, and the expected messages.
test.each([
  ['shows no message if the coupon from a link is available', 'told', 200, []],
  [
    'shows a message if the coupon from a link is gone',
    'other',
    200,
    ['쿠폰이 만료되었거나 이미 사용되었어요.'],
  ],
  ["shows a message if the coupons can't be loaded", 'told', 500, ['잠시 문제가 발생했어요.']],
])('%s', async (_label, _id, status, texts) => {
  const couponInfo = { discountType: 'amount', value: 1000 };
  // Ends a minute from now, so it is still open while the test runs.
  const coupon = { _id, expiresAt: new Date(Date.now() + 60_000), couponInfo };
  await signInForTest(backend);
  const body = { status, data: [coupon] };
  await backend.callLocalApi('rules', { method: 'GET', path: '/users/coupons', status, body });
  await openScreen({ CouponDealScreen }, 'CouponDealScreen', { couponId: 'told' });
  // Waits for the strip and the coupons before it looks at the messages. In the first case, an
  // empty list of messages would otherwise match before one had a chance to appear.
  await waitFor(() => expect(ItemStore.highDiscountRateCouponItems.length).toBeGreaterThan(0));
  await waitFor(() => expect(UserStore.couponsInfo).toHaveLength(status === 200 ? 1 : 0));
  await waitFor(() => expect(ToastStore.toasts.map(({ content }) => content)).toEqual(texts));
});

// 15,000 − 3,000 = 12,000 won, which is 40% below the individual price of 20,000. 50 of 200
// coupons are claimed, so 75% are left. The tile shows just the price and the value.
test.each([
  ['row', DownloadableCouponComponent, ['40%', '20,000원', '12,000원', '3,000원', '75% 남음']],
  ['tile', HighDiscountRateCouponItemComponent, ['12,000원', '3,000원 쿠폰']],
])("shows the product's price with the coupon in a %s", async (_label, Offer, texts) => {
  const item = {
    _id: 'offer',
    itemId: 'apple',
    itemTitle: '꿀사과',
    individualPurchasePrice: 20_000,
    teamPurchasePrice: 15_000,
    couponInfo: { discountType: 'amount', value: 3000, totalIssuingCoupon: 200 },
    downloadedCouponsNum: 50,
  } as ItemCouponOffer;
  await openScreen({ Coupons: () => <Offer isFrom="test" item={item} /> });
  for (const text of texts) screen.getByText(text);
});

// The coupon for the other product comes first in the store, so taking the first coupon without
// comparing products would show nine hours instead of three.
test('shows the countdown of the coupon for this product, not of a coupon for another product', async () => {
  const coupon = (itemId: string, hours: number) => ({
    _id: itemId,
    expiresAt: new Date(Date.now() + hours * 3_600_000),
    couponInfo: { discountType: 'amount', value: 1000 } as const,
    condition: { type: 'bySeller', itemId } as const,
  });
  UserStore.setCouponsInfo([coupon('pear', 9), coupon('apple', 3)]);
  // The minimum of 20,000 won is above the team price of 15,000, so there is no price with the
  // coupon and both components show the condition.
  const couponInfo = { discountType: 'amount', value: 3000, minOrderPrice: 20_000 };
  const offer = {
    _id: 'offer',
    itemId: 'apple',
    itemTitle: '꿀사과',
    couponInfo,
    isReceived: true,
  };
  const item = { ...offer, teamPurchasePrice: 15_000 } as ItemCouponOffer;
  await openScreen({
    Coupons: () => (
      <>
        <DownloadableCouponComponent isFrom="test" item={item} />
        <HighDiscountRateCouponItemComponent isFrom="test" item={item} />
      </>
    ),
    ProductDetailScreen: null,
  });
  // Three hours minus the time since the coupon was created: "03:" at first, "02:" a moment later.
  screen.getByText(/^0[23]:/);
  // One piece costs less than the coupon's minimum price.
  expect(screen.getAllByText(/^20,000원 이상 구매/)).toHaveLength(2);
  // The two labels belong to the row and the tile. Both coupons are already claimed, so a press
  // opens the product instead of claiming again.
  for (const button of ['할인 받기', '사용하러 가기']) {
    await act(async () => fireEvent.press(screen.getByText(button)));
    expect(navigationRef.getCurrentRoute()).toMatchObject({
      name: 'ProductDetailScreen',
      params: { itemId: 'apple' },
    });
    // Goes back and clears the loading flag, so that the second press starts from the same state
    // as the first.
    await act(async () => navigationRef.goBack());
    ItemStore.setIsLoadingItemScreen(false);
  }
});

// Presses the same button three times: as a guest, with a claim that the server rejects, and with
// one that succeeds. Only the last may change the offers.
test('marks a coupon as received only after a member has claimed it successfully', async () => {
  const issueSellerItemCoupon = jest.spyOn(BackendApis, 'issueSellerItemCoupon');
  issueSellerItemCoupon.mockResolvedValue({ status: 400 });
  const alertSpy = autoDismissDialogs();
  await ItemStore.loadItemCouponInfoList(0);
  const pressClaim = async () => {
    const [button] = await screen.findAllByText('쿠폰 받기');
    await act(async () => fireEvent.press(button!));
  };
  // Puts the first offer in both lists, so the end of the test can check that both copies are
  // marked. One offer is too few for a strip, so the first button on the screen is the one in the
  // list.
  ItemStore.setHighDiscountRateCouponItems(ItemStore.itemCouponInfoList.slice(0, 1));
  UserStore.changeUserInfo({ needsLogin: true });
  await openScreen({ Coupons: () => <CouponOfferList isFrom="test" title="쿠폰" /> });
  await pressClaim();
  // A guest gets the login dialog, and no request is sent.
  expect(ModalStore.loginModalState).toEqual({ visible: true, type: 'NonSignUpUserCoupon' });
  expect(issueSellerItemCoupon).not.toHaveBeenCalled();
  act(() => UserStore.changeUserInfo({ needsLogin: false }));
  const isReceived = () => ItemStore.itemCouponInfoList.map((offer) => offer.isReceived === true);
  // Remembers the flags of all offers, so the test notices if a claim changes another offer too.
  const before = isReceived();
  await pressClaim();
  await waitFor(() => expect(alertSpy.mock.lastCall?.[1]).toContain('쿠폰 발급에 실패했어요'));
  expect(isReceived()).toEqual(before);
  issueSellerItemCoupon.mockResolvedValue({ status: 200, data: {} } as never);
  await pressClaim();
  await waitFor(() => expect(isReceived()).toEqual([true, ...before.slice(1)]));
  expect(ItemStore.highDiscountRateCouponItems[0]!.isReceived).toBe(true);
});
