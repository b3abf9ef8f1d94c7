import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { RefreshControl } from 'react-native';
import { RelayProvider } from '../net/RelayProvider';
import { WindowInTest } from '../platform/WindowInTest';
import type { PagedList } from '../ui/lists/PagedList';
import { CatalogProductList } from './CatalogProductList';
import type { CatalogCard } from './CatalogProductsLoader';

// Makes the list high enough to render all rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/createListLayoutMock').createListLayoutMock(20_000, 300),
);
const mockDrawn: string[] = [];
jest.mock('./CatalogCell', () => ({
  CatalogCell: ({ card }: { card: { _id: string } }) => {
    mockDrawn.push(card._id);
    return null;
  },
}));
type Cards = Pick<PagedList<CatalogCard>, 'items' | 'state'>;
let mockReceive: (cards: Cards) => void;
jest.mock('./CatalogProductsLoader', () => ({
  useCatalogCards: () => {
    const [cards, setCards] = jest.requireActual('react').useState({ state: 'loading' });
    mockReceive = setCards;
    return cards;
  },
}));

const navigation = { isFocused: () => true, addListener: () => () => {} };
const detailParams = { isFrom: 'Home' };

const open = (onRefresh?: () => void) =>
  render(
    <NavigationContext.Provider
      value={navigation as unknown as ComponentProps<typeof NavigationContext.Provider>['value']}
    >
      <NavigationRouteContext.Provider value={{ key: 'home', name: 'Home' }}>
        <WindowInTest>
          <RelayProvider>
            <CatalogProductList
              detailParams={detailParams}
              largeCategoryId={-1}
              mediumCategoryId={-1}
              onRefresh={onRefresh}
              queryKey="run"
              queryVariables={{}}
            />
          </RelayProvider>
        </WindowInTest>
      </NavigationRouteContext.Provider>
    </NavigationContext.Provider>,
  );
const products = Array.from({ length: 40 }, (_, index) => ({
  _id: `card${index}`,
  product: { _id: `item${index}` },
})) as unknown as CatalogCard[];
const receive = (cards: Cards) => act(async () => mockReceive(cards));

// With real timers, the list would log impressions and fail on the incomplete test cards.
beforeEach(() => {
  jest.useFakeTimers();
  mockDrawn.length = 0;
});
afterEach(() => jest.useRealTimers());

test('renders only the new cards when the next page arrives', async () => {
  await open();
  await receive({ items: products.slice(0, 20), state: 'more' });
  expect(new Set(mockDrawn).size).toBe(20);

  mockDrawn.length = 0;
  await receive({ items: products, state: 'more' });
  expect(new Set(mockDrawn)).toEqual(new Set(products.slice(20).map(({ _id }) => _id)));
});

test('ignores pull-to-refresh while the list is loading', async () => {
  // Simulates a parent that reloads the list by passing a new `queryKey`.
  const onRefresh = jest.fn(() => mockReceive({ state: 'loading' }));
  await open(onRefresh);
  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  const pull = () => act(async () => control().onRefresh());
  await pull();
  expect([onRefresh.mock.calls.length, control().refreshing]).toEqual([0, false]);
  await receive({ items: products, state: 'end' });
  await pull();
  await pull();
  expect([onRefresh.mock.calls.length, control().refreshing]).toEqual([1, true]);
  await receive({ state: 'failed' });
  expect(control().refreshing).toBe(false);
  await pull();
  expect(onRefresh).toHaveBeenCalledTimes(2);
});
