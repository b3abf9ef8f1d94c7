/*
 * Renders useInteraction against the shared stores and checks either the records in
 * ImpressionStore or the calls of onFinish. The setup before each test touches only UserStore, so
 * every test uses list labels of its own to keep the records apart.
 */
import { act, renderHook } from '@testing-library/react-native';
import { UserStore } from '../../stores/UserStore';
import type { ListImpressions } from './ImpressionStore';
import { ImpressionStore } from './ImpressionStore';
import { useInteraction } from './useInteraction';

const createDetails = (...itemIds: string[]) => itemIds.map((itemId) => ({ itemId }));
const findImpression = (label: string, userId = 'user') => {
  const entry = ImpressionStore.getImpressionKey(label, userId);
  return entry && ImpressionStore.getImpression(entry.impressionKey);
};

// Reporting needs a toggle with impressionLoggingV1 set to true; isVesmaTeam then makes the result
// independent of the AB group.
beforeEach(() => {
  UserStore.changeUserInfo({ _id: 'user', isVesmaTeam: true });
  UserStore.setToggles([{ impressionLoggingV1: true }]);
});

// The second and fourth labels also contain "MyInfo_", so they get their paths only because more
// specific rows come earlier in the table.
test.each([
  ['Home_Best', '/items/recommend-skus/lgbm'],
  ['MyInfo_OrderDetail_Recommend', '/items/related-item-recommend-skus'],
  ['MyInfo_Recent', '/items/recommend-skus/lgbm'],
  ['MyInfo_DailyPurchaseScreen', '/items/related-item-recommend-skus/fast-feedback'],
  ['elsewhere', undefined],
])('the impressions of the list %s have the `originAPI` %s', (label, originAPI) => {
  const { result } = renderHook(() => useInteraction(label));
  act(() => result.current.setImpressionDetails(createDetails('a', 'b')));
  expect(findImpression(label)).toMatchObject({
    originAPI,
    impressionDetails: createDetails('a', 'b'),
  });
});

// The effect depends on the details array, which a rerender with a new label leaves unchanged.
test('records no impressions when only the label of the list changes', () => {
  const { rerender } = renderHook((label: string) => useInteraction(label), { initialProps: '' });
  rerender('Webview');
  expect(findImpression('Webview')).toBeUndefined();
});

test('reports the impressions when the list unmounts', () => {
  const onFinish = jest.fn<void, [ListImpressions]>();
  const { result, unmount } = renderHook(() => useInteraction('Search', onFinish));
  act(() => result.current.setImpressionDetails(createDetails('a', 'a', 'b', 'a')));
  // Setting the details has already run the cleanup for the initial empty array, but an empty
  // record is not reported.
  expect(onFinish).not.toHaveBeenCalled();
  unmount();
  expect(onFinish).toHaveBeenCalledTimes(1);
  const { impressionDetails } = onFinish.mock.calls[0]![0];
  // The second "a" directly follows another "a" and is dropped; the last one follows "b" and
  // stays.
  expect(impressionDetails.map(({ itemId }) => itemId)).toEqual(['a', 'b', 'a']);
  expect(impressionDetails[0]!.leftAt).toBeInstanceOf(Date);
});

test('reports the impressions as soon as there are 64', () => {
  const onFinish = jest.fn();
  const { result } = renderHook(() => useInteraction('TimeDeal', onFinish));
  const manyDetails = Array.from({ length: 64 }, (_, index) => ({ itemId: `${index}` }));
  const otherList = renderHook(() => useInteraction('Category', onFinish));
  // 63 details, one below the limit.
  act(() => otherList.result.current.setImpressionDetails(manyDetails.slice(1)));
  expect(onFinish).not.toHaveBeenCalled();
  act(() => result.current.setImpressionDetails(manyDetails));
  expect(onFinish).toHaveBeenCalledTimes(1);
  // Without toggles there is nothing to report, so the cleanup triggered by the next details adds
  // no call.
  UserStore.setToggles([]);
  act(() => result.current.setImpressionDetails(createDetails('z')));
  expect(onFinish).toHaveBeenCalledTimes(1);
});
