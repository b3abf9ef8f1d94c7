import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType, ReactElement } from 'react';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/openScreen';
import { BrandWeekProductDetailScreenHeroSectionDealBanner } from '../purchase/brandWeek/BrandWeekProductDetailScreenHeroSectionDealBanner';
import { ProductDetailGrovioHarvestModalGroup } from '../purchase/options/ProductDetailGrovioHarvestModalGroup';
import { queryClient } from '../stores/queryClient';
import { UserStore } from '../stores/UserStore';
import { AdultsOnly } from './AdultsOnly';
import { ProductDetailHeroSectionPriceWithReview } from './hero/ProductDetailHeroSectionPriceWithReview';
import { ProductDetailScreenHeroImageBanner } from './hero/ProductDetailScreenHeroImageBanner';
import { ExchangeRefundScreen } from './notices/ExchangeRefundScreen';
import { ProductDetailScreenReviewSection } from './ProductDetailScreenReviewSection';
import { ReviewItemRatingWithOptionInfo } from './ReviewItemRatingWithOptionInfo';
import { ProductDetailSellerSection } from './seller/ProductDetailSellerSection';
import { DefaultArriveShippingDay } from './shipping/DefaultArriveShippingDay';
import { FirstLineShippingText } from './shipping/FirstLineShippingText';
import { useOpenReviews } from './useOpenReviews';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));

jest.mock('./seller/ProductDetailSellerSectionProductList', () => ({
  ProductDetailSellerSectionProductList: () => null,
}));

/** Other sellers of the same thing have reviews as well. */
const reviewed = {
  _id: 'apple',
  totalRatingCount: 20,
  displayRatingScore: 4.5,
  skuCatalogMeta: { review: { avgOfReviewScore: 4.2, totalRatingCount: 1300 } },
};
const variantGroups = {
  dealVariantGroup: { minTeamPurchasePrice: 9000 },
  dealV3VariantGroup: null,
  originalVariantGroup: { minTeamPurchasePrice: 15_000, minIndividualPurchasePrice: 20_000 },
};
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
const shipped = (facts: object) => <FirstLineShippingText shippingPredictRef={facts as never} />;
const enteredFrom = (enteringComponent: string) => (
  <ProductDetailScreenHeroImageBanner enteringComponent={enteringComponent} isGrovioItem={false} />
);
const harvested = {
  optionGroups: [{ options: ['a', 'b'].map((_id) => ({ _id, name: `감자 ${_id}` })) }],
  variantGroups: { dealVariantGroup: { variants: [{ _id: 'a' }, { _id: 'b' }] } },
};

test.each<[string, ReactElement, (string | RegExp)[]]>([
  [
    'its price in the deal and all reviews',
    <ProductDetailHeroSectionPriceWithReview
      hideRating={false}
      ignoreCoupon={false}
      onPressReview={() => {}}
      productRef={reviewed as never}
      variantGroupsRef={variantGroups as never}
    />,
    ['9,000원', '20,000원', '55%', '(1,300)', '별점 4.2점'],
  ],
  ['a gold seller', ofSeller('GOLD'), ['들찬농장', '골드', '(70)', '34개', '5,600건']],
  ['a platinum seller', ofSeller('PLATINUM'), ['플래티넘']],
  [
    'that it takes long',
    shipped({ showPredict: true, isLowProbability: true, arrivedDaysInBusinessDays: 7 }),
    ['평균 7일 이상 소요'],
  ],
  [
    'when it arrives, and how surely',
    shipped({ predictArrivedDay: '2027-01-04', predictProbability: 88.2 }),
    ['도착 확률', '89%'],
  ],
  [
    'when it should arrive',
    <DefaultArriveShippingDay
      legacyProductShippingRef={{ defaultArrivedDay: '2027-01-04' } as never}
    />,
    ['1/4(월)', '도착 예상'],
  ],
  ['the review event', enteredFrom('ReviewEventItemListScreen'), [/후기 이벤트 상품/]],
  ['the golden time', enteredFrom('GoldenTimeDealItemComponent'), [/골든타임 특가/]],
  ['the lure deal', enteredFrom('TimeDealScreen_lureDeal'), [/깜짝 특가/]],
  ['cash back', enteredFrom('CashbackItemScreen'), [/뮤렌 캐시백/]],
  ['the check-in', enteredFrom('CheckInDeal'), [/출석체크 특가/]],
  [
    'the price of the brand week',
    <BrandWeekProductDetailScreenHeroSectionDealBanner
      variantGroupRef={
        {
          dealV3VariantGroup: { minTeamPrice: 8000, discountRate: 60 },
          originalVariantGroup: { minTeamPurchasePrice: 15_000, discountRate: 25 },
        } as never
      }
    />,
    ['할인가', '8,000원'],
  ],
  [
    'which option of a harvest is free',
    <ProductDetailGrovioHarvestModalGroup productRef={harvested as never} />,
    ['감자 a'],
  ],
])('a product page tells %s', async (_what, part, texts) => {
  queryClient.setQueryData(['variloGateway', 'is-third-brand-week-opened'], false);
  await openScreen({ Page: () => part });
  for (const text of texts) screen.queryByLabelText(text) ?? screen.getByText(text);
});

test('a second purchase is told of, the first is none', async () => {
  const Review = () =>
    [1, 2].map((nthPurchase) => (
      <ReviewItemRatingWithOptionInfo key={nthPurchase} nthPurchase={nthPurchase} ratingScore={5} />
    ));
  await openScreen({ Page: Review });
  expect(screen.getAllByText(/재구매/).map(({ props }) => props.children)).toEqual(['2번 재구매']);
});

test.each([
  [true, '세이프서치를 해제하면 볼 수 있어요.'],
  [false, '본인인증을 한 성인만 볼 수 있어요.'],
])('what an adult has to do, verified: %s', async (isAdultAuthenticated, text) => {
  UserStore.changeUserInfo({ isAdultAuthenticated });
  await openScreen({ Page: AdultsOnly });
  screen.getByText(text);
});

test('a review leads to all of them, and takes the count along', async () => {
  const node = { _id: 'review', body: '달아요.', ratingScore: 5, actor: { name: '이보람' } };
  const product = { ...reviewed, reviews: { edges: [{ node, cursor: '1' }] } };
  const Section: ComponentType = () => {
    const open = useOpenReviews(product, { skuCatalogId: 'apples' });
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
  await act(async () => fireEvent.press(screen.getByText('달아요.')));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ReviewScreen',
    params: { itemId: 'apple', numberOfReview: 1300, reviewRate: 4.2, skuCatalogId: 'apples' },
  });
});

test('a seller’s own fees stand in lines, each at its place', async () => {
  const shippingInfo = {
    shippingMethod: '새벽배송',
    shippingCompany: '빠른택배',
    shippingFeeInfo: '- 제주 3,000원- 산간 6,000원',
    returnFeeInfo: '- 편도 4,000원- 왕복 8,000원',
  };
  const params = { shippingInfo, addSellerInfo: true, hideSellerInfo: true };
  await openScreen({ Page: ExchangeRefundScreen }, 'Page', params);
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
  expect(texts).not.toContain('판매자 정보');
});
