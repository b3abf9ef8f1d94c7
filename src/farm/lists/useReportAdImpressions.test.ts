import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { ItemStore } from '../../stores/ItemStore';
import { useReportAdImpressions } from './useReportAdImpressions';

test('reports only ads that were seen in the list, each ad once, in full batches of four', () => {
  const cpmImpressionIncrement = jest
    .spyOn(BackendApis, 'cpmImpressionIncrement')
    .mockResolvedValue();
  const ads = [...'abcdefghi'].map((itemId) => ({ itemId, adSetId: `set of ${itemId}` }));
  const { result, unmount } = renderHook(() => useReportAdImpressions('list', ads));
  const logImpression = (itemId: string, isFrom = 'list') =>
    act(() =>
      ItemStore.addImpressionItems({
        itemId,
        itemTitle: itemId,
        index: 0,
        isFrom,
        loggedAt: new Date(),
      }),
    );
  for (const itemId of 'xabbc') logImpression(itemId);
  logImpression('d', 'another list');
  expect(cpmImpressionIncrement).not.toHaveBeenCalled();
  for (const itemId of 'defghi') logImpression(itemId);
  expect(cpmImpressionIncrement.mock.calls).toEqual([[ads.slice(0, 4)], [ads.slice(4, 8)]]);
  expect(result.current()).toBe(8);
  unmount();
  expect(ItemStore.CPMExposedItemIdList).toEqual([...'abcdefghi']);
});
