/*
 * Renders parts of the product page with small hand-made records and checks the texts that a buyer
 * sees, and in some tests where a press leads. Relay is bypassed: `useFragment` returns the record
 * it gets, so plain objects serve as fragment refs. The tests change `UserStore` and `ItemStore`
 * directly, and these are shared by the whole file. Most single facts are rows of one table; flows
 * with presses or store changes have their own tests.
 */
import { act, screen } from '@testing-library/react-native';
import type { ComponentType, ReactElement } from 'react';
import { Alert } from 'react-native';
import { setDateOffset } from '../../backend/setDateOffset';
import { describePurchaseRewards } from '../missions/describePurchaseRewards';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { BrandWeekProductDetailScreenHeroSectionDealBanner } from '../purchase/brandWeek/BrandWeekProductDetailScreenHeroSectionDealBanner';
import { ProductDetailGrovioHarvestModalGroup } from '../purchase/options/ProductDetailGrovioHarvestModalGroup';
import { ItemStore } from '../stores/ItemStore';
import { queryClient } from '../stores/queryClient';
import { UserStore } from '../stores/UserStore';
import { AdultsOnlyMessage } from './AdultsOnlyMessage';
import { ProductCouponSheet } from './hero/ProductCouponSheet';
import { ProductDetailHeroSectionPriceWithReview } from './hero/ProductDetailHeroSectionPriceWithReview';
import { ProductDetailScreenHeroImageBanner } from './hero/ProductDetailScreenHeroImageBanner';
import { ExchangeRefundScreen } from './notices/ExchangeRefundScreen';
import { RequiredInfoScreen } from './notices/RequiredInfoScreen';
import { ProductDetailScreenInformationSection } from './ProductDetailScreenInformationSection';
import { ProductDetailScreenReviewSection } from './ProductDetailScreenReviewSection';
import { ReviewItemRatingWithOptionInfo } from './ReviewItemRatingWithOptionInfo';
import { ProductDetailSellerSection } from './seller/ProductDetailSellerSection';
import { DefaultArriveShippingDay } from './shipping/DefaultArriveShippingDay';
import { FirstLineShippingText } from './shipping/FirstLineShippingText';
import { ProductDetailScreenHeroSectionShippingInfo } from './shipping/ProductDetailScreenHeroSectionShippingInfo';
import { TodayDepartureText } from './shipping/TodayDepartureText';
import { useOpenReviews } from './useOpenReviews';

// The rest of `react-relay` stays real, because the components may import more from it than
// `useFragment`.
jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  // The result is the very object that was passed, so a fixture must have the fields under the
  // names that the component reads. The `as never` casts below get such partial objects past the
  // type checker.
  useFragment: (_document: unknown, record: unknown) => record,
}));

// Leaves out the seller's product list, so that the seller cases need no data for it.
jest.mock('./seller/ProductDetailSellerSectionProductList', () => ({
  ProductDetailSellerSectionProductList: () => null,
}));

// Sets the date, because the expected texts depend on it.
beforeEach(() => setDateOffset(Date.parse('2026-12-28T12:00:00+09:00') - Date.now()));
// Returns to the real date, so that the offset doesn't carry over into other tests.
afterEach(() => setDateOffset(0));

/** `skuCatalogMeta` includes the reviews from all sellers of the product. */
const reviewed = {
  _id: 'apple',
  totalRatingCount: 20,
  displayRatingScore: 4.5,
  skuCatalogMeta: { review: { avgOfReviewScore: 4.2, totalRatingCount: 1300 } },
};
/**
 * The deal price of 9,000 against the individual price of 20,000 gives the expected 55%: 11,000 of
 * 20,000.
 */
const variantGroups = {
  dealVariantGroup: { minTeamPurchasePrice: 9000 },
  dealV3VariantGroup: null,
  originalVariantGroup: { minTeamPurchasePrice: 15_000, minIndividualPurchasePrice: 20_000 },
};
/**
 * The figures are all different, so each expected text can come from one field only. The rank is
 * added by `ofSeller`.
 */
const seller = {
  _id: 'farm',
  displayName: '들찬농장',
  legacySellerSellingItemStats: {
    totalRatingCount: 70,
    sellingItemCount: 34,
    totalOrderQuantity: 5600,
    displayRatingScore: 4.4,
  },
};
const ofSeller = (sellerRank: string) => (
  <ProductDetailSellerSection productId="apple" sellerRef={{ ...seller, sellerRank } as never} />
);
const renderShipping = (facts: object) => (
  <FirstLineShippingText shippingPredictRef={facts as never} />
);
const enteredFrom = (enteringComponent: string) => (
  <ProductDetailScreenHeroImageBanner enteringComponent={enteringComponent} isGrovioItem={false} />
);
/**
 * The deal lists `b` before `a`, the reverse of the options. A component that took the first
 * option would show `감자 a` and fail.
 */
const harvested = {
  optionGroups: [{ options: ['a', 'b'].map((_id) => ({ _id, name: `감자 ${_id}` })) }],
  variantGroups: { dealVariantGroup: { variants: [{ _id: 'b' }, { _id: 'a' }] } },
};

/**
 * 8,000 against 20,000 gives 60%. Its price fields have other names than those of the older deal
 * group.
 */
const inNewerDeal = { minTeamPrice: 8000, minIndividualPrice: 20_000, variants: [] };
/**
 * `groups` is spread last and replaces whole groups. The V3 case therefore still contains the
 * older deal at 9,000, and the expected 8,000 shows that the V3 price takes precedence.
 */
const priced = (groups: object, hideRating = false) => (
  <ProductDetailHeroSectionPriceWithReview
    hideRating={hideRating}
    ignoreCoupon={false}
    onPressReview={() => {}}
    productRef={reviewed as never}
    variantGroupsRef={{ ...variantGroups, ...groups } as never}
  />
);
/**
 * The defaults include both a regular and a fast delivery date. `shipping` overrides them, and
 * `isBaroArrive` marks the product as one with fast delivery. The texts in `fastArrivalInfo` are
 * shown as given, so their weekday need not fit the date set above.
 */
const renderArrival = (shipping: object, isBaroArrive = false) => (
  <ProductDetailScreenHeroSectionShippingInfo
    holidays={[]}
    productRef={
      {
        characteristic: { isBaroArrive },
        legacyShipping: {
          defaultArrivedDay: '2027-01-04',
          fastArrivalInfo: { badgeText: '바로', text: '내일(금)', subText: '오늘 주문하면' },
          ...shipping,
        },
      } as never
    }
  />
);

// A row holds a label, the element, the texts that must appear and, optionally, a pattern that
// must not. For the delivery prediction, the rows fix three rules: a probability of 88.2 is
// rounded up to 89%, a missing one is shown as 95%, and an uncertain prediction with `showPredict`
// gives the average duration instead of a date.
test.each<[string, ReactElement, (string | RegExp)[], RegExp?]>([
  [
    'the deal price and the reviews of all sellers',
    priced({}),
    ['9,000원', '20,000원', '55%', '(1,300)', '별점 4.2점'],
  ],
  [
    'the price of a V3 deal, without reviews',
    priced({ dealV3VariantGroup: inNewerDeal }, true),
    ['8,000원', '60%'],
    /1,300/,
  ],
  [
    'both the fast and the regular delivery date while the address is unknown',
    renderArrival({ shippingFee: 3000 }, true),
    ['내일(금)', '오늘 주문하면', '1/4(월)', '* 도서산간 배송비 3,000원'],
  ],
  [
    'the predicted delivery date instead of the regular delivery date',
    renderArrival({
      freeShipping: true,
      predict: { showPredict: true, predictArrivedDay: '2027-01-05', predictProbability: 90 },
    }),
    ['1/5(화)', '90%'],
    /내일|1\/4|도서산간/,
  ],
  [
    'the next shipping day on a holiday',
    <TodayDepartureText
      holidays={['2026-12-28']}
      todayDepartureRef={
        {
          orderFinishDeadline: { hour: 23, minute: 59 },
          irregularClosedDays: [],
          departurePossibleDay: '1/6(수)',
        } as never
      }
    />,
    ['오늘출발 휴무일', '1/6(수)'],
  ],
  [
    'a gold seller and their figures',
    ofSeller('GOLD'),
    ['들찬농장', '골드', '(70)', '34개', '5,600건'],
  ],
  ['a platinum seller', ofSeller('PLATINUM'), ['플래티넘']],
  [
    'the average duration if the prediction is uncertain',
    renderShipping({ showPredict: true, isLowProbability: true, arrivedDaysInBusinessDays: 7 }),
    ['평균 7일 이상 소요'],
  ],
  [
    'the predicted day with the default probability',
    renderShipping({ isLowProbability: true, predictArrivedDay: '2027-01-04' }),
    ['1/4(월)', '95%'],
  ],
  [
    'the predicted day with its probability',
    renderShipping({ predictArrivedDay: '2027-01-04', predictProbability: 88.2 }),
    ['도착 확률', '89%'],
  ],
  [
    'the regular delivery date',
    <DefaultArriveShippingDay
      legacyProductShippingRef={{ defaultArrivedDay: '2027-01-04' } as never}
    />,
    ['1/4(월)', '도착 예상'],
  ],
  [
    'the banner of the review event',
    enteredFrom('ReviewEventItemListScreen'),
    [/후기 이벤트 상품/],
  ],
  [
    'the banner of the golden time deal',
    enteredFrom('GoldenTimeDealItemComponent'),
    [/골든타임 특가/],
  ],
  ['the banner of the surprise deal', enteredFrom('TimeDealScreen_lureDeal'), [/깜짝 특가/]],
  ['the banner of the cash back products', enteredFrom('CashbackItemScreen'), [/뮤렌 캐시백/]],
  ['the banner of the check-in deal', enteredFrom('CheckInDeal'), [/출석체크 특가/]],
  [
    'the price and the rewards of the brand week',
    <BrandWeekProductDetailScreenHeroSectionDealBanner
      variantGroupRef={
        {
          dealV3VariantGroup: { minTeamPrice: 8000, discountRate: 60 },
          originalVariantGroup: { minTeamPurchasePrice: 15_000, discountRate: 25 },
        } as never
      }
    />,
    ['할인가', '8,000원', ...describePurchaseRewards('Brand_Week')],
  ],
  [
    'the free option for a harvest in the farming game',
    <ProductDetailGrovioHarvestModalGroup productRef={harvested as never} />,
    ['감자 b'],
  ],
])('a product page shows %s', async (_label, element, texts, ...[absentText]) => {
  // Stored before the screen opens, so that a component asking for this query finds an answer on
  // its first render.
  queryClient.setQueryData(['variloGateway', 'is-third-brand-week-opened'], false);
  await openScreen({ Page: () => element });
  // Some values, such as the rating, may exist only as an accessibility label, so the label is
  // tried first. `getByText` throws if the text is missing too, which makes an `expect`
  // unnecessary.
  for (const text of texts) screen.queryByLabelText(text) ?? screen.getByText(text);
  if (absentText) expect(screen.queryByText(absentText)).toBeNull();
});

// Two reviews differ only in `nthPurchase`. The list must contain one mark, for the second
// purchase, so a first purchase gets none.
test('marks reviews of repeat purchases', async () => {
  const Review = () =>
    [1, 2].map((nthPurchase) => (
      <ReviewItemRatingWithOptionInfo
        extraDetails={[{ label: '키', value: `16${nthPurchase}cm` }]}
        key={nthPurchase}
        nthPurchase={nthPurchase}
        ratingScore={5}
      />
    ));
  await openScreen({ Page: Review });
  // `props.children` equals the expected text only if the component renders it as a single string.
  expect(screen.getAllByText(/재구매/).map(({ props }) => props.children)).toEqual(['2번 재구매']);
  screen.getByText('키 : 162cm');
});

test.each([
  ['turn off safe search if their age is verified', true, '세이프서치를 해제하면 볼 수 있어요.'],
  ["verify their age if it isn't verified yet", false, '본인인증을 한 성인만 볼 수 있어요.'],
])('to see an adult product, users can %s', async (_label, isAdultAuthenticated, text) => {
  // Both cases use a signed-in user, so that the age check alone decides what happens.
  UserStore.changeUserInfo({ isAdultAuthenticated, needsLogin: false });
  // No dialog opens in a test. The mock presses the last button at once, which stands for the
  // user's consent.
  const alertSpy = jest.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.at(-1)?.onPress?.();
  });
  // The second screen has to be registered, or the navigation in the unverified case would have no
  // target.
  await openScreen({ Page: AdultsOnlyMessage, SelfAuthenticationScreen: null });
  screen.getByText(text);
  await press('확인하기');
  expect(alertSpy).toHaveBeenCalledTimes(1);
  // A verified user turns safe search off and stays on the page. An unverified user leaves it on
  // and goes to the verification screen.
  expect(UserStore.isSafeSearchOff).toBe(isAdultAuthenticated);
  const name = isAdultAuthenticated ? 'Page' : 'SelfAuthenticationScreen';
  expect(navigationRef.getCurrentRoute()?.name).toBe(name);
});

// Also checks the summary and the way to the full review list, using the one review that remains.
test('hides blocked reviews', async () => {
  const node = { _id: 'review', body: '달아요.', ratingScore: 5, actor: { name: '이보람' } };
  const blocked = { ...node, _id: 'blocked', body: '광고예요.' };
  // The blocked review comes first, so a section that merely took the first review would show it
  // and fail.
  const edges = [blocked, { ...node, imageUrls: ['a.png', 'b.png'] }];
  const product = {
    ...reviewed,
    reviews: { edges: edges.map((each) => ({ node: each, cursor: each._id })) },
  };
  UserStore.changeUserInfo({ blockedReviewIds: ['blocked'] });
  // `useOpenReviews` is a hook and must be called inside a component, so the test wraps the
  // section in one.
  const Section: ComponentType = () => {
    const open = useOpenReviews(product, { skuCatalogId: 'apples', skuCatalogGroupId: 'fruit' });
    return (
      <ProductDetailScreenReviewSection
        needsPrivacyProtection={false}
        onPressShowMoreReviews={() => open('click_Review')}
        productRef={product as never}
      />
    );
  };
  await openScreen({ Page: Section, ReviewScreen: null });
  screen.getByText('구매후기 1,300건');
  screen.getByText('4.2');
  // The remaining review has two images, but the section shows a single photo for it.
  expect(screen.getAllByLabelText(/^후기 사진/)).toHaveLength(1);
  expect(screen.queryByText('광고예요.')).toBeNull();
  await press('달아요.');
  // The count and the score come from `skuCatalogMeta`, 1,300 and 4.2, not from the product's own
  // 20 and 4.5.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ReviewScreen',
    params: {
      itemId: 'apple',
      numberOfReview: 1300,
      reviewRate: 4.2,
      skuCatalogId: 'apples',
      skuCatalogGroupId: 'fruit',
    },
  });
  // The reason given to `open` is kept in the store, apart from the route params.
  expect(ItemStore.visitLeftType).toBe('click_Review');
});

test("shows each of the seller's fees on its own line", async () => {
  // Both fee texts hold two fees in one line, with a dash before each.
  const shippingInfo = {
    shippingMethod: '새벽배송',
    shippingCompany: '빠른택배',
    shippingFeeInfo: '- 제주 3,000원- 산간 6,000원',
    returnFeeInfo: '- 편도 4,000원- 왕복 8,000원',
  };
  const params = { shippingInfo, addSellerInfo: true, hideSellerInfo: true };
  await openScreen({ Page: ExchangeRefundScreen }, 'Page', params);
  // The texts come in the order of the tree, so the text after a title is the body of its row. A
  // title that isn't found gives index -1, so the lookup yields the first text of the page and the
  // comparison fails.
  const texts = screen.getAllByText(/./).map(({ props }) => props.children);
  expect(
    ['배송방법', '배송사', '배송비', '교환/반품 비용\n(왕복)'].map(
      (title) => texts[texts.indexOf(title) + 1],
    ),
  ).toEqual([
    '새벽배송',
    '빠른택배',
    '\n- 제주 3,000원\n- 산간 6,000원',
    '\n- 편도 4,000원\n- 왕복 8,000원',
  ]);
  // `addSellerInfo` is set as well, so this shows that `hideSellerInfo` takes precedence.
  expect(texts).not.toContain('판매자 정보');
});

/**
 * Opens the information section together with the real notice screens, so that a press passes on
 * the params that the section builds. The two tests below start from here.
 */
async function openInformation() {
  const product = {
    _id: 'apple',
    hideSellerInfo: true,
    questions: { totalCount: 51 },
    legacyInformationDisclosures: [],
    seller: { sellerDisplayName: '들찬농장' },
  };
  const Section = () => <ProductDetailScreenInformationSection productRef={product as never} />;
  await openScreen({ Page: Section, ExchangeRefundScreen, RequiredInfoScreen });
}

test('`hideSellerInfo` hides the seller on the shipping page', async () => {
  await openInformation();
  screen.getByText('상품 문의 (51+)');
  await press('배송/교환/반품 안내');
  expect(ItemStore.visitLeftType).toBe('click_ExchangeRefundScreen');
  // Proves that the shipping page has opened. Without this, the missing seller name below would
  // prove nothing.
  screen.getByText('배송방법');
  expect(screen.queryByText('들찬농장')).toBeNull();
});

// `RequiredInfoScreen` uses its five defaults only for a null or undefined param. The product has
// an empty list here, so the section must not pass that list on as it is.
test('shows default rows if the seller has disclosed nothing', async () => {
  await openInformation();
  await press('상품정보제공고시');
  expect(screen.getAllByText('상품상세참조')).toHaveLength(5);
});

test('hides empty rows of the legal product information', async () => {
  const requiredInfo = [
    { title: '보관방법(선택)', contents: '냉장' },
    { title: '원산지', contents: '' },
  ];
  await openScreen({ Page: RequiredInfoScreen }, 'Page', { requiredInfo });
  // A string matches the whole text, so this also fails if `(선택)` is still in the title.
  screen.getByText('보관방법');
  expect(screen.queryByText('원산지')).toBeNull();
});

// The table has the same product without an address and expects both dates there. Here the known
// postcode leaves the fast date alone.
test("replaces the regular delivery date with the fast delivery date if the user's address is known", async () => {
  UserStore.setUserDefaultOrderAddressInfo({ postcode: '03900' } as never);
  await openScreen({ Page: () => renderArrival({}, true) });
  screen.getByText('내일(금)');
  expect(screen.queryByText('1/4(월)')).toBeNull();
});

test('shows the image that the farming game passed', async () => {
  const entry = { enteringComponent: 'Grovio_singleItemDealScreen', isGrovioItem: false };
  const itemDetailScreenImage = 'https://pictures.example/brought.png';
  const banner = { ...entry, itemDetailScreenImage };
  await openScreen({ Page: () => <ProductDetailScreenHeroImageBanner {...banner} /> });
  // The image has no text to search for, so the test looks for the file name in the rendered tree.
  expect(JSON.stringify(screen.toJSON())).toContain('brought.png');
});

test("shows a seller's upcoming coupon only to followers", async () => {
  // The coupon is marked as ongoing but starts in a day, so the start time alone makes it an
  // upcoming one.
  const startAt = new Date(Date.now() + 86_400_000).toISOString();
  const couponInfo = { discountType: 'amount', value: 3000, onGoing: true, startAt };
  ItemStore.setItemCouponsInfo([{ _id: 'early', couponInfo } as never]);
  const sheet = { productId: 'apple', sellerId: 'farm', onClose: () => {} };
  await openScreen({ Page: () => <ProductCouponSheet {...sheet} /> });
  expect(screen.queryByText('3,000원')).toBeNull();
  // The sheet stays open while the user becomes a follower, so it must react to the store. `act`
  // applies the resulting render before the next line looks for the coupon.
  act(() => UserStore.changeUserInfo({ followingSellerIds: ['farm'] }));
  screen.getByText('3,000원');
});
