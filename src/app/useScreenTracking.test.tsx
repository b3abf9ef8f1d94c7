import { act, renderHook } from '@testing-library/react-native';
import { AnalyticsCore } from '../analytics/AnalyticsCore';
import { AppSessionCore } from '../analytics/AppSessionCore';
import { useListImpressions, type ViewabilityPair } from '../catalog/useListImpressions';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { ItemStore } from '../stores/ItemStore';
import { useScreenTracking } from './useScreenTracking';

/** `see` marks a product of the list as visible. */
function createListScreen(isFrom: string) {
  let onViewableItemsChanged: ViewabilityPair<string>['onViewableItemsChanged'];
  const ListScreen = () => {
    [{ onViewableItemsChanged }] = useListImpressions<string>({
      isFrom,
      isViewable: true,
      getProducts: (itemId, index) => [
        {
          itemId,
          index,
          record: () => ({ itemId, index, itemTitle: itemId, isFrom, loggedAt: '' }),
        },
      ],
    }) as [ViewabilityPair<string>];
    return null;
  };
  const see = (item: string) =>
    onViewableItemsChanged({ viewableItems: [], changed: [{ item, isViewable: true } as never] });
  return { ListScreen, see };
}

test('products that became visible on a covered screen are recorded for that screen', async () => {
  const [reviews, wishes] = [createListScreen('reviews'), createListScreen('wishes')];
  const session = new AppSessionCore();
  const { result } = renderHook(() => useScreenTracking(session, new AnalyticsCore(session)));
  await openScreen({ TotalItemReviewScreen: reviews.ListScreen, HeartScreen: wishes.ListScreen });
  navigationRef.addListener('state', () => result.current());

  await act(async () => navigationRef.navigate('HeartScreen'));
  wishes.see('apple');
  reviews.see('pear');
  await act(async () => navigationRef.goBack());
  expect(ItemStore.impressionItems).toMatchObject([
    { itemId: 'apple', screenName: 'HeartScreen' },
    { itemId: 'pear', screenName: 'TotalItemReviewScreen', previousIsFrom: 'wishes' },
  ]);
});
