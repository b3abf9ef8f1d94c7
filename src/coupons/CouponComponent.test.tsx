/*
 * Renders coupon cards inside a test navigator and checks their texts, their destinations and the
 * cleanup at expiry. Each destination case taps the same coupon twice, first on the card with a
 * button and then in the reminder for expiring coupons, because the two lead to different screens
 * for some conditions. The tests share `UserStore`, so those that read coupons from it set its
 * list first.
 */
import { act, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { openScreen } from '../navigation/screensInTest';
import type { CouponCondition, UserCoupon } from '../net/records/UserCoupon';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { CouponComponent } from './CouponComponent';
import { ExpiringCouponModal } from './ExpiringCouponModal';

const expiresAt = '2026-06-10T15:00:00Z';
/**
 * The limits of 3,000 and 20,000 make both notes appear on the card, and the value 0.1 reads as
 * 10%. With `endAt` or `condition` left out, the coupon has no campaign end or applies without a
 * condition.
 */
const couponFor = (endAt?: string, condition?: CouponCondition): UserCoupon => ({
  _id: 'coupon',
  couponInfo: {
    couponTitle: '여름맞이',
    discountType: 'percentage',
    value: 0.1,
    maxDiscountAmount: 3000,
    minOrderPrice: 20_000,
    endAt,
  },
  condition,
  expiresAt,
});
/**
 * Has no discount limit and no minimum price, so a card made from it shows no notes and can't
 * match the note texts of the coupon under test.
 */
const createCouponInfo = (couponTitle: string) =>
  ({ couponTitle, discountType: 'amount', value: 1000 }) as const;
/**
 * The routes that taps may lead to, next to `Coupons`. A new destination in the table below needs
 * an entry here too.
 */
const places = {
  CertainItemScreen: null,
  MainBottomTabNavigator: null,
  ProductDetailScreen: null,
  SellerItemsScreen: null,
  TimeDealScreen: null,
  WebviewScreen: null,
};
const open = (...couponArguments: Parameters<typeof couponFor>) =>
  openScreen({
    Coupons: () => <CouponComponent isScreenHeader item={couponFor(...couponArguments)} />,
    ...places,
  });

// Runs after a failed test as well, so a frozen clock doesn't leak into the next test.
afterEach(() => jest.useRealTimers());

test.each([
  ['no campaign', undefined, '1일 6시간'],
  ['a campaign that ends before the coupon', '2026-06-10T14:00:00Z', '26.06.10 23:00 까지'],
  ['a campaign that ends after the coupon', '2026-06-11T15:00:00Z', '1일 6시간'],
])('shows how long a coupon is valid, with %s', async (_label, endAt, text) => {
  // The clock must be set before the card renders. From 09:00 on June 9 to 15:00 on June 10 (UTC)
  // is 30 hours, hence 1 day and 6 hours. The campaign end at 14:00 UTC is 23:00 in Korea.
  jest.useFakeTimers({ now: new Date('2026-06-09T09:00:00Z') });
  await open(endAt);
  for (const each of ['10% 할인', '최대 3,000원', '20,000원 이상 구매', '여름맞이', text])
    screen.getByText(each);
});

test.each<[string, CouponCondition | undefined, string, object?, string?]>([
  ['for a flash sale', { type: 'LureDeal' }, 'MainBottomTabNavigator', {}, 'TimeDealScreen'],
  ['for the summer deal', { type: 'summerDeal24' }, 'MainBottomTabNavigator', {}, 'WebviewScreen'],
  ['without a condition', undefined, 'MainBottomTabNavigator'],
  ['for time deals', { type: 'TimeDeal' }, 'TimeDealScreen'],
  [
    'for certain products of a time deal',
    { type: 'CertainTimeDealItems', itemIds: ['a', 'b'] },
    'ProductDetailScreen',
    { itemId: 'a' },
  ],
  [
    'for the products of a page',
    { type: 'CertainItemScreen', screenName: 'camping' },
    'CertainItemScreen',
    { screenName: 'camping' },
  ],
  [
    'for a seller',
    { type: 'bySeller', sellerId: 'farm' },
    'SellerItemsScreen',
    { sellerInfo: { _id: 'farm' } },
  ],
  ['for a product', { type: 'bySeller', itemId: 'a' }, 'ProductDetailScreen', { itemId: 'a' }],
  [
    'for two pieces of a product',
    { type: 'bySeller', subType: 'multiPurchase', itemId: 'a' },
    'ProductDetailScreen',
    { itemId: 'a' },
  ],
])(
  'a tap on a coupon %s leads to the expected screen',
  async (_label, condition, name, params = {}, reminded = name) => {
    // `params` defaults to an empty object and `reminded` to `name`, so a row names a fifth value
    // only if the reminder opens another screen than the card's button does.
    const arrival = { name, params };
    await open(undefined, condition);
    const isForTwo = condition?.subType === 'multiPurchase';
    expect(Boolean(screen.queryByText('2개 이상 구매 시'))).toBe(isForTwo);
    await press('사용하기');
    expect(navigationRef.getCurrentRoute()).toMatchObject(arrival);
    // A function, because the current route has to be read again after the second tap.
    const opener = () => navigationRef.getCurrentRoute()!.params as ProductDetailScreenParams;
    if (condition?.itemId) expect(opener().enteringComponent).toBe('CouponListScreen');
    // Removes the first navigator, so that the reminder starts from a fresh `Coupons` route.
    screen.unmount();

    // One hour ahead, because the reminder lists only coupons that expire within a day.
    const expiresSoon = new Date(Date.now() + 3_600_000);
    const other = { ...couponFor(), _id: 'other', couponInfo: createCouponInfo('겨울맞이') };
    UserStore.setCouponsInfo([
      { ...other, expiresAt: expiresSoon },
      { ...couponFor(undefined, condition), expiresAt: expiresSoon },
    ]);
    const Reminder = () => {
      const [isShown, setIsShown] = useState(true);
      return <ExpiringCouponModal setShowModal={setIsShown} showModal={isShown} />;
    };
    await openScreen({ Coupons: Reminder, ...places });
    screen.getByText('겨울맞이');
    // `\s` accepts the space or the line break that the plain card puts into a note.
    for (const text of [/^최대 할인액\s3,000원$/, /^20,000원\s이상 구매 시$/])
      screen.getByText(text);
    await press('여름맞이');
    // Waits for the route, because the reminder hands the navigation to the modal's `close`.
    // Without a condition the route stays `Coupons`.
    await waitFor(() =>
      expect(navigationRef.getCurrentRoute()).toMatchObject(
        condition ? { name: reminded, params } : { name: 'Coupons' },
      ),
    );
    if (condition?.itemId) expect(opener().enteringComponent).toBe('CouponModal');
  },
);

test("removes a coupon from the user's coupons when its countdown ends", async () => {
  jest.useFakeTimers();
  const coupon = { ...couponFor(), expiresAt: new Date(Date.now() + 2000) };
  const expiresLater = new Date(Date.now() + 3_600_000);
  UserStore.setCouponsInfo([coupon, { ...coupon, _id: 'other', expiresAt: expiresLater }]);
  await openScreen({ Coupons: () => <CouponComponent item={coupon} /> });
  // Four seconds pass the coupon's end at two seconds, but not the end of `other` after an hour.
  await act(() => jest.advanceTimersByTimeAsync(4000));
  screen.getByText('소멸 직전입니다');
  expect(UserStore.couponsInfo.map(({ _id }) => _id)).toEqual(['other']);
});

test.each([
  ["one person's discount at checkout", true, ['1,000원 할인', '남음']],
  ['the total discount outside checkout', false, ['3,000원 할인', '남은 기간 :']],
])('shows %s if the coupon is for three people', async (_label, isOrder, texts) => {
  // Worth 1,000 won per person, so three receivers make 3,000 won outside checkout.
  const couponInfo = createCouponInfo('셋이서');
  const expiresSoon = new Date(Date.now() + 3_600_000);
  const item = { ...couponFor(), expiresAt: expiresSoon, maxReceiverNum: 3, couponInfo };
  await openScreen({ Coupons: () => <CouponComponent isOrder={isOrder} item={item} /> });
  for (const text of texts) screen.getByText(text);
});
