import { act, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { readServerClock } from '../../stores/serverClock';
import { ToastStore } from '../../stores/ToastStore';
import { UserStore } from '../../stores/UserStore';
import { useServerTime } from '../../ui/timers/useServerTime';
import { HeroDealStrip } from './HeroDealStrip';

const strip = {
  productId: 'apple',
  ignoreCoupon: false,
  dealType: 'timeDeal',
  bannerStyle: {},
  recordId: 'deal',
  onPriceChanged: () => {},
};

const DealPage = () => (
  <HeroDealStrip
    {...strip}
    basePrice={10_000}
    dealPrice={9000}
    endsAt={new Date(start + 60_000).toISOString()}
  />
);
const start = Date.parse('2026-05-01T09:00:00Z');

beforeEach(async () => {
  jest.useFakeTimers({ now: start });
  jest
    .spyOn(BackendApis, 'getCurrentDate')
    .mockImplementation(async () => ({ status: 200, data: new Date().toISOString() }));
  // There is no countdown until the request for the server's time has ended.
  await readServerClock();
  await openScreen(
    { Home: null, ProductDetailScreen: DealPage, OrderMain: null },
    'ProductDetailScreen',
  );
});
afterEach(() => jest.useRealTimers());

const advanceSeconds = (seconds: number) =>
  act(async () => jest.advanceTimersByTime(seconds * 1000));
const routeName = () => navigationRef.getCurrentRoute()?.name;

test('closes the page with a message when the deal ends', async () => {
  screen.getByText('1,000원 즉시 할인');
  await advanceSeconds(57);
  expect(routeName()).toBe('ProductDetailScreen');
  await advanceSeconds(3);
  expect(routeName()).toBe('Home');
  expect(ToastStore.toasts[0]?.content).toContain('특가가 끝났어요');
});

test("doesn't interrupt checkout when the deal ends", async () => {
  await act(async () => navigationRef.navigate('OrderMain'));
  await advanceSeconds(70);
  expect(routeName()).toBe('OrderMain');
  await act(async () => navigationRef.goBack());
  await advanceSeconds(1);
  expect(routeName()).toBe('Home');
});

test('closes a covered page even if its deal has been removed from the store meanwhile', async () => {
  const Page = () => useServerTime((now) => now < start + 60_000) && <DealPage />;
  await openScreen(
    { Home: null, ProductDetailScreen: Page, OrderMain: null },
    'ProductDetailScreen',
  );
  await act(async () => navigationRef.navigate('OrderMain'));
  await advanceSeconds(70);
  await act(async () => navigationRef.goBack());
  await advanceSeconds(1);
  expect(routeName()).toBe('Home');
});

const showStrip = (props: Partial<ComponentProps<typeof HeroDealStrip>>) =>
  openScreen({
    Home: () => <HeroDealStrip {...strip} basePrice={10_000} dealPrice={9000} {...props} />,
  });

test.each([
  [10_000, 9001, '초저가 상품'],
  [9000, 10_000, '초저가 상품'],
  [12_000, 9000, '3,000원 즉시 할인'],
])(
  'for a base price of %i and a deal price of %i, shows "%s"',
  async (basePrice, dealPrice, text) => {
    await showStrip({ basePrice, dealPrice });
    screen.getByText(text);
  },
);

test.each([
  ['brandDeal', 'TimeDealScreen'],
  ['tenMinDeal', 'Home'],
])('after a tap on the banner of a %s, the visible screen is %s', async (dealType, name) => {
  const Home = () => (
    <HeroDealStrip {...strip} basePrice={10_000} dealPrice={9000} dealType={dealType} />
  );
  await openScreen({ Home, TimeDealScreen: null });
  await press('1,000원 즉시 할인');
  expect(routeName()).toBe(name);
});

test.each([
  ['applies a coupon to the deal price', '7,000원', {}],
  [
    'applies no coupon to the deal for a first purchase',
    '9,000원',
    { dealType: 'firstConversionNudgeDeal' },
  ],
  ['applies no coupon with `ignoreCoupon`', '9,000원', { ignoreCoupon: true }],
])('%s', async (_label, price, deal) => {
  await act(async () => {
    UserStore.changeUserInfo({ needsLogin: false });
    UserStore.setCouponsInfo([
      {
        _id: 'coupon',
        couponInfo: { discountType: 'amount', value: 2000 },
        expiresAt: new Date(Date.now() + 60_000).toISOString(),
      },
    ]);
  });
  await showStrip(deal);
  screen.getByText(price);
});

test("a deal ends by the server clock, even if the phone's clock is wrong", async () => {
  screen.unmount();
  // An hour later, the cached server time is stale.
  const now = start + 3_600_000;
  jest.setSystemTime(now);
  jest.spyOn(BackendApis, 'getCurrentDate').mockImplementation(async () => ({
    status: 200,
    data: new Date(Date.now() + 30_000).toISOString(),
  }));
  const endsAt = new Date(now + 60_000).toISOString();
  const Page = () => (
    <HeroDealStrip {...strip} basePrice={10_000} dealPrice={9000} endsAt={endsAt} />
  );
  await openScreen({ Home: null, ProductDetailScreen: Page }, 'ProductDetailScreen');
  await advanceSeconds(26);
  expect(routeName()).toBe('ProductDetailScreen');
  await advanceSeconds(4);
  expect(routeName()).toBe('Home');
});
