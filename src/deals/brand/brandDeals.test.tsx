/*
 * Runs the brand deal screens against a test backend and checks what a signed-in user sees. The
 * first group compares titles and prices with values computed from the backend's own seeds, then
 * opens a product. The second group goes through the states of the quest bar, and the last test
 * makes the first request for the brands fail and retries it. Each test signs in before it opens
 * its screen.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { variantGroupOf } from '../../../backend/catalog/variantGroups';
import { assignedDealOf, deals } from '../../../backend/deals/dealDefinitions';
import type { Product } from '../../../backend/seeds/Product';
import { products } from '../../../backend/seeds/productList';
import { stableId } from '../../../backend/seeds/stableId';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { signInForTest } from '../../stores/signInForTest';
import { won } from '../../text/won';
import { BrandDealProductItemListScreenV2 } from './BrandDealProductItemListScreenV2';
import { BrandDealScreenV1 } from './BrandDealScreenV1';
import { BrandDealScreenV2 } from './BrandDealScreenV2';

const backend = testBackend();

/**
 * Collects the products in stock that the backend assigns to the named deal, so the expected
 * values follow the seeds. The `!` means that a misspelled name fails at once.
 */
const findDeal = (name: string) => {
  const deal = deals.find((each) => each.name === name)!;
  const all = products.filter((product) => !product.soldOut && assignedDealOf(product) === deal);
  return {
    id: stableId(`deal ${name}`),
    all,
    // Passing the deal gives the deal's prices. The test cases call `variantGroupOf` without it to
    // get the normal prices.
    priceOf: (index: number) => variantGroupOf(all[index]!, deal),
  };
};

// The cases differ in the price shown beside the deal price: the banner's list shows the price for
// buying alone, and the brand's list shows a sentence with the normal team price.
test.each([
  [
    'a banner',
    BrandDealProductItemListScreenV2,
    'living',
    ['브랜드 제품 초특가'],
    (product: Product) => won(variantGroupOf(product).minIndividualPurchasePrice),
    (bannerId: string) => ({ bannerId, dealType: 'mainBanner', enteringComponent: 'door' }),
  ],
  [
    'a link to a brand',
    BrandDealScreenV2,
    'brand-pets',
    ['오늘의 브랜드딜', '멍냥마루'],
    (product: Product) =>
      `곧 정상가 ${won(variantGroupOf(product).minTeamPurchasePrice)}으로 돌아갑니다`,
    (initialBrandDealId: string) => ({ initialBrandDealId, enteringComponent: 'door' }),
  ],
])(
  'shows the products of %s at their deal prices',
  async (_label, Screen, name, titles, priceTextOf, paramsOf) => {
    await signInForTest(backend);
    const { id, all, priceOf } = findDeal(name);
    const screens = { Home: null, Screen, ProductDetailScreen: null };
    await openScreen(screens, 'Screen', paramsOf(id));
    // The checks use the second product, so each deal tested here needs at least two products in
    // stock.
    const product = await screen.findByText(all[1]!.title);
    for (const title of titles) screen.getByText(title);
    // The same price may appear on several products, so the test asks for at least one match
    // rather than exactly one.
    expect(screen.getAllByText(won(priceOf(1).minTeamPurchasePrice)).length).toBeGreaterThan(0);
    expect(screen.getAllByText(priceTextOf(all[1]!)).length).toBeGreaterThan(0);
    // The async `act` lets the navigation settle before the current route is read.
    await act(async () => fireEvent.press(product));
    expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
      itemId: all[1]!._id,
      enteringComponent: 'door',
    });
  },
);

/**
 * Half a minute, so the countdown starts at 30 seconds. The pattern below accepts 20 to 30,
 * because some seconds may pass before the text is found.
 */
const quest = {
  timer: 0.5,
  missionText: '초간 구경하면 물을 드려요',
};
test.each([
  ['is still browsing', quest, [/^(2\d|30)$/, '초간 구경하면 물을 드려요']],
  [
    'has finished browsing',
    { ...quest, timeEnd: true },
    ['다 구경했어요! 보상은 이전 화면에서 확인하세요'],
  ],
  [
    'has received the reward',
    { ...quest, isCleared: true, reward: '물 30g' },
    ['상품을 구매하면 물 30g을 받아요!'],
  ],
])('shows the state of the quest to a player who %s', async (_label, params, texts) => {
  // The phone's clock is an hour behind the server's clock.
  const now = new Date(Date.now() + 3_600_000);
  // The server's clock is moved before the screen opens, and the quest starts at that same moment.
  // If the screen ignored the difference between the clocks, the countdown would be off by an
  // hour.
  await backend.simulate('clock', { now: now.toISOString() });
  await signInForTest(backend);
  await openScreen({ Home: null, Screen: BrandDealProductItemListScreenV2 }, 'Screen', {
    bannerId: findDeal('living').id,
    enteringComponent: 'Grovio_brandAdShop',
    grovioQuestLinkEnteredAt: now,
    ...params,
  });
  for (const text of texts) await screen.findByText(text);
});

test('loads the brands after a retry', async () => {
  await signInForTest(backend);
  // Only one request fails, so the error appears first and the retry can succeed.
  await backend.callLocalApi('rules', { path: '/sellers/brand/brand-deal', status: 500, times: 1 });
  const categoryName = 'Home_BrandDeal_BrandDeal';
  await openScreen({ BrandDealScreenV1 }, 'BrandDealScreenV1', { categoryName });
  const retryButton = await screen.findByText('다시 시도');
  await act(async () => fireEvent.press(retryButton));
  await screen.findByText('멍냥마루');
  // The tab on the home screen already shows the title, so `BrandDealScreenV1` doesn't repeat it.
  expect(screen.queryByText('오늘의 브랜드딜')).toBeNull();
});
