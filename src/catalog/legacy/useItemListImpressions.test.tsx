import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import type { ViewToken } from '@shopify/flash-list';
import { act, renderHook } from '@testing-library/react-native';
import type { ComponentProps, PropsWithChildren } from 'react';
import type { AnalyticsCore } from '../../analytics/AnalyticsCore';
import { AppAnalyticsProvider } from '../../analytics/AppAnalyticsProvider';
import { ProductImpressionProvider } from '../../analytics/ProductImpressionProvider';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ItemStore } from '../../stores/ItemStore';
import { useItemListImpressions } from './useItemListImpressions';

type Navigation = ComponentProps<typeof NavigationContext.Provider>['value'];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const familyDealInfo = { dealType: 'familyDeal', dealTeamPurchasePrice: 7900 };
const apple = { _id: 'apple', itemTitle: '사과', teamPurchasePrice: 10000, familyDealInfo };
const pear = {
  _id: 'pear',
  itemTitle: '배',
  teamPurchasePrice: 10000,
  minDealTeamPurchasePrice: 9000,
  individualPurchasePrice: 12000,
  dealOptionsInfo: { dealType: 'lureDeal' },
  mainImageUris: ['pear.png'],
  totalRatingCount: 3,
  totalRatingScore: 14,
};

test("doesn't log products until the screen is focused", async () => {
  const logEvent = jest.fn();
  const listeners = new Map<string, () => void>();
  const navigation = {
    isFocused: () => false,
    addListener: (event: string, listener: () => void) => {
      listeners.set(event, listener);
      return () => listeners.delete(event);
    },
  } as unknown as Navigation;
  const route = {
    key: 'Deals-1',
    name: 'Deals',
    params: { initialComponent: 'Home', query: '과일' },
  };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={navigation}>
      <NavigationRouteContext.Provider value={route}>
        <AppAnalyticsProvider analyticsCore={{ logEvent } as unknown as AnalyticsCore}>
          <ProductImpressionProvider>{children}</ProductImpressionProvider>
        </AppAnalyticsProvider>
      </NavigationRouteContext.Provider>
    </NavigationContext.Provider>
  );
  const { result } = await renderHook(
    () =>
      useItemListImpressions<LegacyItem | undefined>({
        isFrom: 'Deals',
        isViewable: true,
        isLoggingMetaData: true,
        getItems: (item, index) => ({ items: [item], firstIndex: index }),
      }),
    { wrapper },
  );
  const reportVisible = (item: LegacyItem | undefined, index: number) =>
    result.current[0]!.onViewableItemsChanged!({
      viewableItems: [],
      changed: [{ item, index, isViewable: true } as ViewToken<LegacyItem | undefined>],
    });
  ItemStore.setImpressionItems([]);
  reportVisible(undefined, 0);
  reportVisible(apple, 0);
  reportVisible(pear, 1);
  jest.runAllTimers();
  expect(logEvent).not.toHaveBeenCalled();

  await act(async () => listeners.get('focus')?.());
  jest.runAllTimers();
  expect(ItemStore.impressionItems).toMatchObject([
    {
      itemId: 'pear',
      uiMeta: {
        itemTitle: '배',
        itemImageUri: 'pear.png',
        individualPurchasePrice: 12000,
        displayPriceType: 'default',
        displayedPrice: 9000,
        discountRate: 25,
        reviewCount: 3,
        reviewScore: 4.7,
        badgeList: [],
      },
    },
  ]);
  const { payload } = logEvent.mock.calls[0][0];
  expect(payload).toMatchObject({ isFrom: 'Deals', initialComponent: 'Home', query: '과일' });
  expect(payload.impressionDetails).toMatchObject([
    { itemId: 'apple', index: 0, dealType: 'familyDeal', displayPrice: 7900, skuPrice: 7900 },
    {
      itemId: 'pear',
      index: 1,
      dealType: 'lureDeal',
      displayPrice: 9000,
      skuPrice: 9000,
      type: 'unknown_vertical',
    },
  ]);
});
