import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { createScreenExamples } from '../../backend/pages/screenExamples';
import { koreanDateOf } from '../../backend/seeds/koreanDays';
import { products } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { navigationRef } from '../navigation/navigationRef';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import { openScreen } from '../navigation/screensInTest';
import { ItemStore } from '../stores/ItemStore';
import { signInForTest } from '../stores/signInForTest';
import { DeferredBundleStore } from './DeferredBundleStore';
import { textOf } from './phoneInTest';

const backend = testBackend();

/** Example params by screen. */
const examples = new Map<string, object>(
  createScreenExamples({ all: products }, '').map(({ screen: name, params }) => [name, params]),
);
examples.delete('ReviewScreenV2');
// Not tested here, because a browser test covers these screens.
for (const name of ['GrovioTimeDealScreenNew', 'GrovioQuestLinkTimeDeal']) examples.delete(name);

/** Returns the cards that show a price and are not sold out. */
const findCards = () =>
  [...screen.queryAllByTestId('product-card'), ...screen.queryAllByRole('button')].filter((each) =>
    /\d,\d{3}원(?!.*소진되었어요)/.test(textOf(each)),
  );

/** Expected `index` of the first product. Some lists also count the rows above the products. */
const firstRows: Record<string, number> = {
  DramaPurchaseScreen: 0,
  JolvyPurchaseScreen: 2,
  LokriPurchaseScreen: 2,
  TreasureHuntMissionPurchaseScreen: 2,
};

test.each<[screen: string, params: object]>([
  ['AllBrandDealScreen', {}],
  ['BestDealScreen', {}],
  ['BestDealSeeMoreScreen', { largeCategoryId: 3 }],
  ['CertainItemScreen', { screenName: 'cozyHome' }],
  ['CheaperChoiceInfiniteScreen', {}],
  ['DailyCheckInPointDeal', {}],
  ['DramaPurchaseScreen', {}],
  ['GrovioWinnerDealScreen', {}],
  ['JolvyPurchaseScreen', {}],
  ['KeshoPurchaseScreen', {}],
  ['LivingExpensesDealScreen', {}],
  ['LokriPurchaseScreen', {}],
  ['LowestPriceDealScreen', {}],
  ['PemziPurchaseScreen', {}],
  ['ReviewEventItemListScreen', {}],
  ['TreasureHuntMissionPurchaseScreen', {}],
  ...examples,
])('a tap on a product in %s opens that product', async (name, params) => {
  // Most deals are open at 20:00.
  const now = `${koreanDateOf(new Date())}T20:00:00+09:00`;
  await backend.simulate('clock', { now });
  setDateOffset(Date.parse(now) - Date.now());
  await signInForTest(backend);
  await ItemStore.initialLoadDataAssets();
  const List = ((await DeferredBundleStore.load()) as object as Record<string, ComponentType>)[
    name
  ]!;
  await openScreen({ Home: null, [name]: List, ProductDetailScreen: null }, name, params);
  await waitFor(() => expect(findCards().length).toBeGreaterThan(0));
  const isOpen = () => navigationRef.getCurrentRoute()?.name === 'ProductDetailScreen';
  let words = '';
  // Tries the next card if a product requires age verification or its deal opens later.
  for (const card of findCards()) {
    if (isOpen()) break;
    words = textOf(card);
    await act(async () => fireEvent.press(card));
  }
  expect(isOpen()).toBe(true);
  const { itemId, index } = navigationRef.getCurrentRoute()!.params as ProductDetailScreenParams;
  expect(words).toContain(products.find(({ _id }) => _id === itemId)!.title);
  if (name in firstRows) expect(index).toBe(firstRows[name]);
});
