import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { getEnteringComponentAdTypeConfig } from './useAdvertisedItems';
import { useReportAdImpressions } from './useReportAdImpressions';
import { readViewedAds, usePersistViewedAds } from './viewedAds';

const logImpressions = (isFrom: string, ...ids: string[]) =>
  act(() => {
    for (const [index, itemId] of ids.entries()) {
      const impression = { isFrom, itemId, index, itemTitle: itemId, loggedAt: new Date() };
      ItemStore.addImpressionItems(impression);
    }
  });

test('reports the seen ads in batches of four, and each ad only once', () => {
  const cpmImpressionIncrement = jest
    .spyOn(BackendApis, 'cpmImpressionIncrement')
    .mockResolvedValue(undefined);
  const ads = ['a', 'b', 'c', 'd', 'e'].map((itemId) => ({ itemId, adSetId: `of ${itemId}` }));
  const { result, unmount } = renderHook(() => useReportAdImpressions('list', ads));
  logImpressions('another list', 'd');
  logImpressions('list', 'a', 'b', 'nobody’s', 'c', 'a');
  expect(result.current()).toBe(0);
  logImpressions('list', 'e');
  expect(cpmImpressionIncrement.mock.calls).toEqual([
    [['a', 'b', 'c', 'e'].map((itemId) => ({ itemId, adSetId: `of ${itemId}` }))],
  ]);
  expect(result.current()).toBe(4);
  logImpressions('list', 'd');
  expect(cpmImpressionIncrement).toHaveBeenCalledTimes(1);
  unmount();
  expect(ItemStore.CPMExposedItemIdList).toEqual(['a', 'b', 'c', 'e', 'd']);
});

test('persists the last fifty products that were seen in the list', async () => {
  const visitList = async (...ids: string[]) => {
    const { unmount } = renderHook(() => usePersistViewedAds('list', true));
    logImpressions('list', ...ids);
    logImpressions('another list', 'elsewhere');
    unmount();
    await act(() => new Promise((resolve) => setTimeout(resolve)));
  };
  const ids = Array.from({ length: 49 }, (_, index) => `item ${index}`);
  await visitList(...ids);
  await visitList('last', 'item 5', 'newest');
  expect(await readViewedAds()).toEqual([...ids.slice(1), 'last', 'newest']);
});

test.each([
  ['the ad type of a pay-per-click quest', 'clicks', [100, 0], 'newCpc'],
  ['the ad type of a quest that is paid per click and per sale', 'sales', [100, 0], 'cpsAndCpc'],
  ['no ad type for a user in the other test group', 'clicks', [0, 100], ''],
  ['no ad type for any other quest', 'none', [100, 0], ''],
])('returns %s', (_label, enteringComponent, abRatio, adType) => {
  const componentConfigs = [
    { enteringComponent: 'clicks', adType: 'CPC' },
    { enteringComponent: 'sales', adType: 'CPS_AND_CPC' },
  ];
  UserStore.changeUserInfo({ _id: 'user' });
  UserStore.setToggles([{ adControllerCPMScreen: true, abRatio, componentConfigs }]);
  expect(getEnteringComponentAdTypeConfig(enteringComponent)).toBe(adType);
});
