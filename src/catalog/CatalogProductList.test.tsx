import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { RelayProvider } from '../net/RelayProvider';
import type { CatalogLoadState } from '../ui/lists/usePages';
import { CatalogProductList } from './CatalogProductList';
import type { CatalogCard } from './CatalogProductsLoader';

// All rows have room on this screen.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () =>
  jest.requireActual('../ui/lists/fixedLayout').fixedLayout(20_000, 300),
);
const mockDrawn: string[] = [];
jest.mock('./CatalogCell', () => ({
  CatalogCell: ({ card }: { card: { _id: string } }) => {
    mockDrawn.push(card._id);
    return null;
  },
}));
let mockReceive: (pages: CatalogLoadState<CatalogCard>) => void;
jest.mock('./CatalogProductsLoader', () => ({
  CatalogProductsLoader: ({ onStateChange }: { onStateChange: typeof mockReceive }) => {
    mockReceive = onStateChange;
    return null;
  },
}));

const navigation = { isFocused: () => true, addListener: () => () => {} };
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
const detailParams = { isFrom: 'Home' };

// What was seen is not recorded here: these cards hold nothing to tell.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('twenty more products draw twenty cards, not all', async () => {
  await render(
    <NavigationContext.Provider
      value={navigation as unknown as ComponentProps<typeof NavigationContext.Provider>['value']}
    >
      <NavigationRouteContext.Provider value={{ key: 'home', name: 'Home' }}>
        <SafeAreaProvider initialMetrics={metrics}>
          <RelayProvider>
            <CatalogProductList
              detailParams={detailParams}
              largeCategoryId={-1}
              mediumCategoryId={-1}
              queryKey="run"
              queryVariables={{}}
            />
          </RelayProvider>
        </SafeAreaProvider>
      </NavigationRouteContext.Provider>
    </NavigationContext.Provider>,
  );
  const products = Array.from({ length: 40 }, (_, place) => ({
    _id: `card${place}`,
    product: { _id: `item${place}` },
  })) as unknown as CatalogCard[];
  const load = (count: number) =>
    act(async () => {
      mockReceive({ data: products.slice(0, count), hasNext: true, endCursor: `${count}` });
      jest.advanceTimersByTime(16);
    });
  await load(20);
  expect(new Set(mockDrawn).size).toBe(20);

  mockDrawn.length = 0;
  await load(40);
  expect(new Set(mockDrawn)).toEqual(new Set(products.slice(20).map(({ _id }) => _id)));
});
