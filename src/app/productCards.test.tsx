import { act, fireEvent, screen } from '@testing-library/react-native';
import { cloneElement, type ReactElement } from 'react';
import { CatalogProductCard } from '../catalog/cards/CatalogProductCard';
import { ItemOfUserComponent } from '../catalog/legacy/ItemOfUserComponent';
import { ProductGridCard } from '../catalog/legacy/ProductGridCard';
import { ProductDetailScreenRelatedProductListItem } from '../catalog/related/ProductDetailScreenRelatedProductListItem';
import { CategoryTopProductHorizontalScrollSectionItem } from '../categories/CategoryTopProductHorizontalScrollSectionItem';
import { RecommendProductListByCategoryItem } from '../categories/RecommendProductListByCategoryItem';
import { RoundVerticalProductItem } from '../categories/RoundVerticalProductItem';
import { CashbackDealItemComponent } from '../checkin/CashbackDealItemComponent';
import { VisitedTimeDealItemList } from '../checkin/VisitedTimeDealItemList';
import { BestDealCell } from '../deals/best/BestDealCell';
import { BrandDealItemV2 } from '../deals/brand/BrandDealItemV2';
import { NewVerticalDealProductCard } from '../deals/display/NewVerticalDealProductCard';
import { FirstConversionItemComponent } from '../deals/firstPurchase/FirstConversionItemComponent';
import { steps } from '../deals/firstPurchase/steps';
import { CheckInDealItemComponent } from '../deals/lists/CheckInDealItemComponent';
import { LivingExpensesDealItemComponent } from '../deals/lists/LivingExpensesDealItemComponent';
import { LowestPriceDealItemComponent } from '../deals/lists/LowestPriceDealItemComponent';
import { ReviewEventItemComponent } from '../deals/lists/ReviewEventItemComponent';
import { TenMinDealItemComponent } from '../deals/tenMinutes/TenMinDealItemComponent';
import { DealItemComponent } from '../deals/time/DealItemComponent';
import { TimeDealHorizontalProductCard } from '../deals/time/TimeDealHorizontalProductCard';
import { VisitedTimeDealItem } from '../deals/time/VisitedTimeDealItem';
import { BrandDealItemList } from '../farm/lists/BrandDealItemList';
import { PriceSortDealItem } from '../farm/lists/PriceSortDealItem';
import { DiscoverAllReviewComponent } from '../home/imminent/DiscoverAllReviewComponent';
import { ImminentComponent } from '../home/imminent/ImminentComponent';
import { MyInfoRecentViewedProductItem } from '../myinfo/MyInfoRecentViewedProductItem';
import { navigationRef } from '../navigation/navigationRef';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import type { LegacyItem } from '../net/records/LegacyItem';
import { alert } from '../platform/dialogs';
import { ProductDetailSellerSectionProductListItem } from '../product/seller/ProductDetailSellerSectionProductListItem';
import { ProductDetailScreenOpenTeamDealSectionListItem } from '../purchase/teams/ProductDetailScreenOpenTeamDealSectionListItem';
import { ReviewExperienceItemComponent } from '../reviews/programme/ReviewExperienceItemComponent';
import { SearchScreenRecentViewedProductItem } from '../search/SearchScreenRecentViewedProductItem';
import { UserStore } from '../stores/UserStore';
import { WishListScreenWishedProductItem } from '../wishes/WishListScreenWishedProductItem';

jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
// These tests pass plain records instead of Relay references.
jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
  readInlineData: (_document: unknown, record: unknown) => record,
}));

const hoursFromNow = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();

/** All numbers differ, so that a card with the wrong number fails the test. */
const product: LegacyItem = {
  _id: 'apple',
  itemTitle: '아삭한 꿀사과',
  isAgeLimited: true,
  mainImageUris: ['https://shop.example/apple.png'],
  individualPurchasePrice: 20_000,
  teamPurchasePrice: 15_000,
  totalOrderQuantity: 1234,
  totalRatingScore: 90,
  totalRatingCount: 20,
};
/** In a deal, `_id` is the deal's id, and `itemId` is the product's id. */
const deal: LegacyItem = {
  ...product,
  _id: 'deal',
  itemId: 'apple',
  minDealTeamPurchasePrice: 9000,
  minDiscountAmount: 6000,
  displayEndDate: hoursFromNow(2),
};
const inList = { index: 2, isFrom: 'list', enteringComponent: 'door' };
const team = {
  _id: 'team',
  type: 'Teampurchase',
  itemInfo: product,
  membersInfo: [{ userId: 'friend' }],
  teamDealThreshold: 4,
  createdAt: hoursFromNow(-1),
};
const review = {
  _id: 'review',
  type: 'review',
  itemInfo: product,
  ratingScore: 4,
  userName: '이보람',
  createdAt: hoursFromNow(-49),
  nthPurchase: 3,
  text: '달아요.',
};
const compared = {
  ...deal,
  crawledItemTheLowest: { price: 12_000 },
  crawlingInfo: { source: 'naver' },
};

const inCatalogue = {
  _id: 'apple',
  title: '아삭한 꿀사과',
  ageLimited: true,
  mainImageUris: ['https://shop.example/apple.png'],
  displayRatingScore: 4.5,
  totalRatingCount: 20,
  totalOrderQuantity: 1234,
  // The product's ratings from all sellers.
  skuCatalogMeta: {
    skuCatalogId: 'apples',
    skuCatalogGroupId: 'fruit',
    review: { avgOfReviewScore: 4.2, totalRatingCount: 1300 },
  },
  legacyShipping: { todayDepartureInfo: { isTodayDepartureItem: true } },
  seller: { _id: 'farm' },
  deal: { type: 'timeDeal', tagInfo: { label: '타임특가' } },
  variantGroups: {
    dealVariantGroup: {
      minTeamPurchasePrice: 9000,
      minIndividualPurchasePrice: 20_000,
      variants: [{ _id: 'three kilos', teamPurchasePrice: 12_000 }],
    },
    originalVariantGroup: { minTeamPurchasePrice: 15_000, minIndividualPurchasePrice: 20_000 },
  },
};
const ofCatalogue = { ...inList, productRef: inCatalogue as never };
const advertised = { product: inCatalogue, ad: { isAdItem: true } };
const inGrid = (isFrom: string) => (
  <CatalogProductCard
    catalogRef={advertised as never}
    item={inCatalogue as never}
    params={{ ...inList, isFrom }}
    variantRef={null}
  />
);
const kilos = { _id: 'three kilos', selectedOptions: [{ id: 'kilos_3', name: '3kg' }] };
const recommended = {
  ...inList,
  productCatalogCardRef: {
    isAd: true,
    product: { ...inCatalogue, characteristic: { couponAvailable: true, isBaroArrive: true } },
    sku: kilos,
  } as never,
};

type Opened = ProductDetailScreenParams & {
  price?: number;
  withoutAgeCheck?: 'shown' | 'opened';
};
const cards: [string, ReactElement, (string | RegExp)[], Opened][] = [
  [
    'a recently viewed product',
    <ItemOfUserComponent {...inList} item={product} />,
    ['쿠폰가', '14,000원', '후기 20', '1,234명 구매 완료'],
    { enteringComponent: 'ItemOfUserScreen' },
  ],
  [
    'a bestseller of a small category',
    <ItemOfUserComponent {...inList} item={product} type="SmallCategoryBest" />,
    ['3', '14,000원'],
    { enteringComponent: 'CategoryBestScreen' },
  ],
  [
    'a product in a grid',
    <ProductGridCard
      {...inList}
      dealType="mainBanner"
      item={{ ...product, dealProductId: 'in deal' }}
      type="door"
    />,
    ['쿠폰가', '14,000원', '20,000원', '후기 20'],
    {
      enteringComponent: 'door',
      initialComponent: 'door',
      type: 'mainBanner',
      dealProductId: 'in deal',
      dailyCheckInRewardPrice: 150,
      price: 15_000,
    },
  ],
  [
    'a product in a grid, with a coupon of its seller',
    <ProductGridCard
      {...inList}
      item={product}
      pageParams={() => ({ payload: { hasBySellerSpecialCoupon: true } })}
      type="door"
    />,
    ['더블할인가', '14,000원', '쿠폰'],
    { enteringComponent: 'door' },
  ],
  [
    'a treasure hunt product in a grid',
    <ProductGridCard
      {...inList}
      item={{ ...product, characteristicItem: { isTreasureHuntItem: true } }}
      pageParams={() => ({ payload: { hasBySellerSpecialCoupon: true } })}
      type="door"
    />,
    ['30%', '14,000원', '20,000원', '쿠폰'],
    { enteringComponent: 'door' },
  ],
  [
    'a recently viewed treasure hunt product',
    <ItemOfUserComponent
      {...inList}
      item={{ ...product, characteristicItem: { isTreasureHuntItem: true } }}
    />,
    ['30%', '14,000원'],
    { enteringComponent: 'ItemOfUserScreen' },
  ],
  [
    'a bestseller',
    <BestDealCell {...inList} item={product} />,
    ['3', '쿠폰가', '14,000원', '1,234명 구매'],
    { enteringComponent: 'list' },
  ],
  [
    'a cash back deal',
    <CashbackDealItemComponent {...inList} item={{ ...deal, dealProductId: 'in deal' }} />,
    ['6,000P', '쿠폰가', '14,000원', '(20)'],
    {
      enteringComponent: 'CashbackItemScreen',
      type: 'cashbackDeal',
      cashbackItem: true,
      dealProductId: 'in deal',
      withoutAgeCheck: 'shown',
    },
  ],
  [
    'a recently viewed cash back deal',
    <VisitedTimeDealItemList enteringComponent="door" isViewable visitedTimeDealItems={[deal]} />,
    ['6,000P', '25%', '15,000원'],
    {
      enteringComponent: 'door',
      isFrom: 'VisitedTimeDealHorizontal(door)',
      type: 'cashbackDeal',
      cashbackItem: true,
      price: 15_000,
      withoutAgeCheck: 'opened',
    },
  ],
  [
    'a brand deal',
    <BrandDealItemV2 {...inList} item={deal} />,
    ['브랜드딜', '할인가', '9,000원', '999+명 구매중', '곧 정상가 15,000원으로 돌아갑니다'],
    { enteringComponent: 'door', type: 'newBrandDeal', price: 9000 },
  ],
  [
    'a themed sale',
    <BrandDealItemV2
      {...inList}
      dealType="mainBanner"
      item={{ ...deal, totalOrderQuantity: 88 }}
    />,
    ['기획전', '9,000원', '29%', '88명 구매중'],
    { enteringComponent: 'door', type: 'mainBanner', price: 9000 },
  ],
  [
    'a brand deal in the farming game',
    <BrandDealItemList {...inList} item={{ ...deal, totalOrderQuantity: 88 }} />,
    ['브랜드딜', '29%', '88명 구매중', '15,000원', '9,000원'],
    { enteringComponent: 'door', type: 'brandDeal', price: 9000 },
  ],
  [
    'a deal up to a chosen price',
    <PriceSortDealItem {...inList} item={deal} />,
    ['1,234개 구매중', '9,000원', '6,000원 할인', '곧 15,000원으로 돌아가요'],
    { enteringComponent: 'door', type: 'timeDeal', price: 9000 },
  ],
  [
    'a deal for check-in points',
    <CheckInDealItemComponent {...inList} item={deal} />,
    ['25% 15,000원', '55%', '9,000원', '600포인트로 6,000원 할인!'],
    { enteringComponent: 'CheckInDeal', type: 'checkInDeal', price: 9000 },
  ],
  [
    'a first-purchase deal',
    <FirstConversionItemComponent {...inList} activeStep={steps.open} item={deal} />,
    ['55', '첫구매 특별가', '9,000'],
    {
      enteringComponent: 'door',
      initialComponent: 'door',
      type: 'firstConversionNudgeDeal',
      price: 9000,
    },
  ],
  [
    'a living expenses deal',
    <LivingExpensesDealItemComponent {...inList} item={deal} />,
    ['55', '특가', '9,000'],
    {
      enteringComponent: 'door',
      initialComponent: 'door',
      type: 'LivingExpensesDeal',
      dealEndDate: deal.displayEndDate,
      price: 9000,
    },
  ],
  [
    'a lowest-price deal',
    <LowestPriceDealItemComponent {...inList} item={compared} />,
    ['33', 'N사 최저가 12,000원', '20,000원', '9,000원'],
    { enteringComponent: 'door', type: 'timeDeal', price: 9000 },
  ],
  [
    'a time deal',
    <DealItemComponent {...inList} extraDiscountDisplayed item={deal} />,
    ['55%', '9,000원', '6,000원 추가 할인', /^1시간 5\d분 \d\d초$/],
    { enteringComponent: 'door', type: 'timeDeal', price: 9000 },
  ],
  [
    'an open ten-minute deal',
    <TenMinDealItemComponent {...inList} item={deal} state="now" />,
    ['핫딜가', '9,000원', '6,000원 할인', '곧 15,000원으로 돌아가요'],
    { enteringComponent: 'door', type: 'tenMinDeal', isTenMinDealOpen: true, price: 9000 },
  ],
  [
    'an upcoming ten-minute deal',
    <TenMinDealItemComponent
      {...inList}
      item={{ ...deal, totalRatingCount: 0 }}
      nextHour={20}
      state="before"
    />,
    ['20시', '오픈 예정', '1,234명 구매 완료'],
    { enteringComponent: 'door', type: 'tenMinDeal', isTenMinDealOpen: false, price: 15_000 },
  ],
  [
    'a ten-minute deal that has ended',
    <TenMinDealItemComponent {...inList} item={deal} state="after" />,
    ['종료', '되었습니다', '핫딜가', '9,000원'],
    { initialComponent: 'door', type: 'tenMinDeal', isTenMinDealOpen: false, price: 15_000 },
  ],
  [
    'a product of the review event',
    <ReviewEventItemComponent {...inList} item={{ ...product, reviewEventStockNumber: 7 }} />,
    ['30%', '쿠폰가', '14,000원', '7개 남았어요'],
    { enteringComponent: 'ReviewEventItemListScreen', type: 'reviewEventCouponDeal' },
  ],
  [
    'a product for members who review it',
    <ReviewExperienceItemComponent {...inList} item={{ ...product, eventStockNumber: 7 }} />,
    ['정상 판매 가격', '15,000원', '7개 남았어요'],
    {
      enteringComponent: 'ReviewExperienceEvent',
      type: 'reviewExperience',
      withoutAgeCheck: 'opened',
    },
  ],
  [
    'a team in the feed',
    <ImminentComponent isFrom="list" item={team} />,
    ['쿠폰가', '14,000원', '20,000원', '4.5', '(20)', '1,234명 구매 완료', '남은 인원 3명'],
    {
      enteringComponent: 'Imminent_ImminentGatherScreen',
      teamDealId: 'team',
      invitorId: 'friend',
      withoutAgeCheck: 'opened',
    },
  ],
  [
    'a review in the feed',
    <DiscoverAllReviewComponent isFrom="list" item={review} />,
    [
      '이보*',
      '2일 전',
      '3번 재구매',
      '쿠폰가',
      '14,000원',
      '4.5',
      '(20)',
      '1,234명 구매 완료',
      '별점 4점',
      '달아요.',
    ],
    { enteringComponent: 'Imminent_ReviewGatherScreen', withoutAgeCheck: 'opened' },
  ],
  [
    'a variant that costs more than the others',
    <CatalogProductCard
      catalogRef={{ product: inCatalogue, sku: kilos } as never}
      item={inCatalogue as never}
      params={inList}
      variantRef={kilos as never}
    />,
    ['11,000원'],
    { enteringComponent: 'door', skuId: 'three kilos' },
  ],
  [
    'a catalog product in the treasure hunt',
    <CatalogProductCard
      catalogRef={advertised as never}
      item={inCatalogue as never}
      params={{ ...inList, enteringComponent: 'TreasureHunt_PurchaseScreen' }}
      variantRef={null}
    />,
    ['60%', '8,000원'],
    { enteringComponent: 'TreasureHunt_PurchaseScreen' },
  ],
  [
    'a catalog product that earns feed',
    inGrid('CheckIn_Browsing_browsingMission'),
    [
      '구매하면 사료 10,000g 지급!',
      '오늘출발',
      '쿠폰가',
      '8,000원',
      '20,000원',
      '타임특가',
      '4.2',
      '후기 1,300',
    ],
    { enteringComponent: 'door', type: 'timeDeal', isFrom: 'CheckIn_Browsing_browsingMission' },
  ],
  [
    'an advertised catalog product with a double reward',
    inGrid('CheckIn_Search_SearchResult'),
    ['400원 황금봉투'],
    { enteringComponent: 'door', type: 'timeDeal', isFrom: 'CheckIn_Search_SearchResult' },
  ],
  [
    'an open team on the product page',
    <ProductDetailScreenOpenTeamDealSectionListItem
      {...ofCatalogue}
      onTeamDealEnd={() => {}}
      productTeamDealRef={
        {
          _id: 'team',
          threshold: 5,
          createdAt: hoursFromNow(-1),
          membersInfo: [{ _id: 'friend' }, { _id: 'other' }],
        } as never
      }
    />,
    ['쿠폰가', '8,000원', '20,000원', '3명'],
    {
      enteringComponent: 'ItemPage_ImminentTeamDeal',
      teamDealId: 'team',
      invitorId: 'friend',
      withoutAgeCheck: 'shown',
    },
  ],
  [
    'a related product',
    <ProductDetailScreenRelatedProductListItem
      {...recommended}
      initialComponent="first"
      type="page"
    />,
    ['AD', '바로도착', '20,000원', '쿠폰가', '8,000원', '후기 1,300', '타임특가', '쿠폰'],
    {
      enteringComponent: 'page',
      initialComponent: 'first',
      type: 'timeDeal',
      skuCatalogId: 'apples',
      skuId: 'three kilos',
    },
  ],
  [
    'a recommended product of a category',
    <RecommendProductListByCategoryItem {...recommended} />,
    ['AD', '바로도착', '20,000원', '쿠폰가', '8,000원', '후기 1,300', '타임특가', '쿠폰'],
    { enteringComponent: 'door', type: 'timeDeal' },
  ],
  [
    'a bestseller of its category',
    <CategoryTopProductHorizontalScrollSectionItem {...ofCatalogue} />,
    ['3', '타임특가', '쿠폰가', '8,000원', '후기 1,300'],
    { enteringComponent: 'door' },
  ],
  [
    'a product in the row of a category',
    <RoundVerticalProductItem {...ofCatalogue} />,
    ['쿠폰가', '8,000원', '후기 1,300'],
    { enteringComponent: 'door' },
  ],
  [
    'a deal in a vertical card',
    <NewVerticalDealProductCard {...ofCatalogue} />,
    ['타임특가', '55%', '9,000원'],
    { enteringComponent: 'door', type: 'timeDeal' },
  ],
  [
    'a time deal that fills a row',
    <TimeDealHorizontalProductCard {...ofCatalogue} invalidTimeDealHour={false} isOpenedDeal />,
    ['1,234개 구매중', '9,000원', '6,000원 할인', '곧 15,000원으로 돌아가요'],
    { enteringComponent: 'door', type: 'timeDeal' },
  ],
  [
    'a recently viewed time deal',
    <VisitedTimeDealItem {...ofCatalogue} />,
    ['55%', '9,000원', '6,000원 추가 할인'],
    { enteringComponent: 'door', type: 'timeDeal' },
  ],
  [
    'a recently viewed product in the my-info tab',
    <MyInfoRecentViewedProductItem {...ofCatalogue} />,
    ['20,000원', '쿠폰가', '8,000원', '후기 1,300', '타임특가'],
    { enteringComponent: 'MyInfo_visitedItems' },
  ],
  [
    'a recently viewed product in the search',
    <SearchScreenRecentViewedProductItem {...ofCatalogue} initialComponent="first" />,
    ['20,000원', '쿠폰가', '8,000원', '후기 1,300', '타임특가'],
    { enteringComponent: 'list', initialComponent: 'first' },
  ],
  [
    'a recently viewed product in the search of the farming game',
    <SearchScreenRecentViewedProductItem {...ofCatalogue} grovioPurchaseRewardType="farm" />,
    ['8,000원'],
    { enteringComponent: 'farm' },
  ],
  [
    'a product on the wish list',
    <WishListScreenWishedProductItem {...ofCatalogue} />,
    ['20,000원', '쿠폰가', '8,000원', '타임특가'],
    { enteringComponent: 'ItemOfUser_WishItems' },
  ],
  [
    'another product of the seller',
    <ProductDetailSellerSectionProductListItem {...ofCatalogue} />,
    ['9,000'],
    { enteringComponent: 'ItemScreen_SellerItem_Horizontal' },
  ],
];

test.each(cards)(
  'a double tap on the card for %s opens the product page once',
  async (_label, card, texts, { price, withoutAgeCheck, ...params }) => {
    UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
    const couponInfo = { discountType: 'amount', value: 1000 } as const;
    UserStore.setCouponsInfo([{ _id: 'coupon', couponInfo, expiresAt: hoursFromNow(24) }]);
    await openScreen({ List: () => card, ProductDetailScreen: null });
    // Finds animated numbers by their label.
    for (const text of texts) screen.queryByLabelText(text) ?? screen.getByText(text);
    expect(Boolean(screen.queryByText('쿠폰'))).toBe(texts.includes('쿠폰'));
    const pressCard = () => act(async () => fireEvent.press(screen.getByText('아삭한 꿀사과')));
    const showsPicture = () => JSON.stringify(screen.toJSON()).includes('apple.png');
    if (withoutAgeCheck !== 'opened') {
      expect(showsPicture()).toBe(withoutAgeCheck === 'shown');
      await pressCard();
      expect(jest.mocked(alert).mock.lastCall?.[1]).toMatch(/본인인증/);
      expect(getScreenNames()).toEqual(['List']);
      await act(async () => UserStore.setIsSafeSearchOff(true));
      expect(showsPicture()).toBe(true);
    }
    await act(async () => {
      fireEvent.press(screen.getByText('아삭한 꿀사과'));
      fireEvent.press(screen.getByText('아삭한 꿀사과'));
    });
    expect(getScreenNames()).toEqual(['List', 'ProductDetailScreen']);
    const opened = navigationRef.getCurrentRoute()!.params as ProductDetailScreenParams;
    expect(opened).toMatchObject({ itemId: 'apple', isFrom: 'list', ...params });
    if (price) expect(opened.itemInfo).toMatchObject({ teamPurchasePrice: price });
    if (price === 9000) expect(opened.nonDealTeamPurchasePrice).toBe(15_000);
  },
);

const withoutPrices = <Value,>(value: Value): Value => {
  if (Array.isArray(value)) return value.map(withoutPrices) as Value;
  if (!value || typeof value !== 'object') return value;
  const withoutPriceFields = Object.entries(value).filter(
    ([name]) => !/price|discountAmount/i.test(name),
  );
  return Object.fromEntries(
    withoutPriceFields.map(([name, each]) => [name, withoutPrices(each)]),
  ) as Value;
};

test.each(cards)('the card for %s does not show a missing price as free', async (_label, card) => {
  UserStore.changeUserInfo({ _id: 'member', needsLogin: false });
  await openScreen({ List: () => cloneElement(card, withoutPrices(card.props as object)) });
  screen.getByText('아삭한 꿀사과');
  const texts = screen.queryAllByText(/./).map(({ props }) => [props.children].flat().join(''));
  expect(texts.filter((text) => /^0(원|P| *$)|100%|NaN|^원$/.test(text))).toEqual([]);
});
