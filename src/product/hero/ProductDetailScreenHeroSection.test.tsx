/*
 * Renders the whole hero section with plain objects as Relay data and checks which prices, labels
 * and banners appear for guests, members, deals and the brand week. `renderHero` prepares the
 * server time and the query cache and opens the section in a test screen. Tests must set the user
 * and mock the coupon loading before they call it, because the section reads both as soon as it is
 * mounted.
 */
import { screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';
import { queryClient } from '../../stores/queryClient';
import { UserStore } from '../../stores/UserStore';
import { ProductDetailScreenHeroSection } from './ProductDetailScreenHeroSection';

// Fragment references are the records themselves here, so one plain product object reaches the
// nested components without a Relay store or masking. Fields that a test leaves out are undefined.
jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));

/**
 * Deal discounts are measured against the team price of 15,000, not the individual price of
 * 20,000.
 */
const originalVariantGroup = { minTeamPurchasePrice: 15_000, minIndividualPurchasePrice: 20_000 };
/**
 * A little time passes before rendering, so an end 3 hours away leaves just under 3 hours and the
 * timer shows `02`. For 5 hours, it shows `04`.
 */
const hoursFromNow = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
const banner = (mainTitle: string) => ({ mainTitle, mainColor: '#123456' });
const deal = {
  type: 'timeDeal',
  displayEndDate: hoursFromNow(3),
  timerBannerInfo: banner('타임특가'),
};
const newerDeal = {
  dealType: 'BRAND_DEAL',
  displayDateTime: { endDateTime: hoursFromNow(5) },
  timerBannerInfo: banner('브랜드딜'),
};
/**
 * 15,000 − 9,000 makes the instant discount of 6,000 won.
 */
const dealVariantGroup = { minTeamPurchasePrice: 9000 };
/**
 * 15,000 − 8,000 makes the instant discount of 7,000 won. The price field has a different name
 * than in the older group.
 */
const dealV3VariantGroup = { minTeamPrice: 8000, minIndividualPrice: 20_000, variants: [] };

type Props = Partial<ComponentProps<typeof ProductDetailScreenHeroSection>>;
/**
 * `more` is spread over the product and can replace its variant groups, and `entry` is spread over
 * the default props.
 */
function renderHero(more: object, entry: Props) {
  // The server clock follows the device clock, so the end times from `hoursFromNow` stay valid for
  // the countdown.
  jest.spyOn(BackendApis, 'getCurrentDate').mockImplementation(async () => ({
    status: 200,
    data: new Date().toISOString(),
  }));
  // The two weeks have different colors, so the rendered tree reveals whose data the banner has
  // used.
  queryClient.setQueryData(['brand-week-a'], { brandColor: { primary: '#aaaaaa' } });
  queryClient.setQueryData(['brand-week-b'], { brandColor: { primary: '#bbbbbb' } });
  queryClient.setQueryData(['variloGateway', 'is-third-brand-week-opened'], false);
  const product = {
    _id: 'apple',
    title: '꿀사과',
    variantGroups: { originalVariantGroup },
    ...more,
  };
  const noop = () => {};
  return openScreen({
    Page: () => (
      <ProductDetailScreenHeroSection
        couponAvailable={false}
        hideRating={false}
        holidays={[]}
        onPressLoginButton={noop}
        onPressMoreReview={noop}
        onPriceChanged={noop}
        onPressOpenCouponListModal={noop}
        productRef={product as never}
        {...entry}
      />
    ),
  });
}

// Columns: name, user fields, product fields, props, texts that must appear, and a pattern that
// must not match. In the guest row, 13,000 won is 35% less than the individual price of 20,000.
test.each<[string, object, object, Props, (string | RegExp)[], RegExp]>([
  [
    'shows the price of a product without a deal',
    {},
    {},
    {},
    ['15,000원', '20,000원', '배송'],
    /즉시 할인|가입하면/,
  ],
  [
    'shows a guest the price that new members pay',
    { needsLogin: true },
    {},
    {},
    ['15,000원', /ㄴ 13,000원/, /지금 가입하면 35% 할인/],
    /즉시 할인/,
  ],
  [
    "shows a guest no sign-up price where coupons don't apply",
    { needsLogin: true },
    {},
    { enteringComponent: 'FiveKDeal' },
    ['15,000원'],
    /가입하면/,
  ],
  [
    'shows the price in a deal',
    {},
    { deal, variantGroups: { originalVariantGroup, dealVariantGroup } },
    { dealType: 'timeDeal' },
    ['타임특가', '9,000원', '6,000원 즉시 할인', '02'],
    /브랜드딜/,
  ],
  [
    'shows the price in a V3 deal',
    {},
    {
      deal,
      dealV2: newerDeal,
      variantGroups: { originalVariantGroup, dealVariantGroup, dealV3VariantGroup },
    },
    { dealType: 'newBrandDeal' },
    ['브랜드딜', '8,000원', '7,000원 즉시 할인', '04'],
    /타임특가/,
  ],
  [
    'shows the price in the brand week',
    {},
    {},
    { initialComponent: 'Brand_Week_Sep2025_AllItems' },
    ['할인가', '15,000원'],
    /즉시 할인/,
  ],
  [
    "doesn't show 0 won if the price is unknown",
    {},
    { variantGroups: { originalVariantGroup: { minIndividualPurchasePrice: 20_000 } } },
    {},
    ['꿀사과'],
    /^0원|즉시 할인/,
  ],
  [
    "doesn't show 0 won if the deal price is unknown",
    {},
    { deal, variantGroups: { originalVariantGroup, dealVariantGroup: {} } },
    { dealType: 'timeDeal' },
    ['타임특가'],
    /^0원|즉시 할인/,
  ],
  [
    'shows no shipping for a crop from the farming game',
    {},
    { characteristic: { isGrovioItem: true } },
    {},
    ['15,000원'],
    /^배송$/,
  ],
])('%s', async (_label, user, more, entry, texts, absentTexts) => {
  // Mounting the section starts loading coupons. This mock resolves without putting any into the
  // store.
  jest.spyOn(ItemStore, 'loadCouponInfos').mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({ needsLogin: false, ...user });
  await renderHero(more, entry);
  for (const text of texts) await screen.findByText(text);
  // Runs after the expected texts have appeared, because an absence proves nothing on a screen
  // that is still loading.
  expect(screen.queryByText(absentTexts)).toBeNull();
  // Just the brand week row sets `initialComponent`, and its banner must carry the primary color
  // of week A. The other rows must not contain this color.
  const isBrandWeek = entry.initialComponent !== undefined;
  expect(JSON.stringify(screen.toJSON()).includes('#aaaaaa')).toBe(isBrandWeek);
});

// The deal has a type but no `timerBannerInfo`, so the regular price is shown instead of a deal
// banner. The member's own coupon is bound to the seller `farm`, matches this product and lowers
// 15,000 to 14,000.
test('shows a member the price with their coupon', async () => {
  const offer = (type: string, value: number) => ({
    _id: type,
    condition: { type },
    couponInfo: { discountType: 'amount', value, onGoing: true },
  });
  // Fills the store as a finished load would. The button must offer 2,000 won, even though a 5,000
  // won offer of another type is there too.
  const load = jest.spyOn(ItemStore, 'loadCouponInfos').mockImplementation(async () => {
    const offers = [offer('itemCoupon', 5000), offer('fixedRateCoupon', 2000)];
    ItemStore.setItemCouponsInfo(offers as never);
  });
  UserStore.changeUserInfo({ needsLogin: false });
  const couponInfo = { discountType: 'amount', value: 1000 } as const;
  const condition = { type: 'bySeller', sellerId: 'farm' } as const;
  UserStore.setCouponsInfo([{ _id: 'own', couponInfo, condition, expiresAt: hoursFromNow(3) }]);
  const product = { seller: { _id: 'farm' }, deal: { type: 'timeDeal' } };
  await renderHero(product, { couponAvailable: true, dealType: 'timeDeal' });
  await screen.findByText('최대 2,000원 할인쿠폰 받기');
  screen.getByText('14,000원');
  expect(load).toHaveBeenCalledWith('apple', 'timeDeal');
});
