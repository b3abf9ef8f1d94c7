/*
 * Plays the role of the list by reporting visible positions, and checks which keys the hook passes
 * on. Each report is written as a short text, with "+" for a row that appeared and "-" for one
 * that disappeared.
 */
import type { ViewToken } from '@shopify/flash-list';
import { act, renderHook } from '@testing-library/react-native';
import { useViewabilityByKey } from './useViewabilityByKey';

test('reports a product as visible when it replaces a placeholder', async () => {
  jest.useFakeTimers();
  const reports: string[] = [];
  const pair = {
    viewabilityConfig: { minimumViewTime: 150, itemVisiblePercentThreshold: 90 },
    onViewableItemsChanged: ({ changed }: { changed: ViewToken<string>[] }) => {
      reports.push(changed.map(({ item, isViewable }) => (isViewable ? '+' : '-') + item).join(''));
    },
  };
  const { result, rerender } = await renderHook(
    ({ data }: { data: string[] }) =>
      useViewabilityByKey<string>({
        data,
        keyExtractor: (item) => item,
        viewabilityConfigCallbackPairs: [pair],
      }),
    { initialProps: { data: ['placeholder', 'x', 'y'] } },
  );
  const reportVisible = (...indexes: number[]) =>
    result.current?.[0]?.onViewableItemsChanged?.({
      viewableItems: indexes.map((index) => ({ index }) as ViewToken<string>),
      changed: [],
    });
  const become = async (data: string[]) => {
    await rerender({ data });
    // The hook repeats the last positions against the new data only after `minimumViewTime`, which
    // is 150 here.
    await act(async () => jest.advanceTimersByTime(150));
  };

  reportVisible(0, 1);
  await become(['apple', 'x', 'y', 'z']);
  reportVisible(1, 2);
  // Positions 1 and 2 no longer exist, so x and y disappear. "pear" is at position 0, which wasn't
  // visible last, so it isn't reported.
  await become(['pear']);
  expect(reports).toEqual(['+placeholder+x', '+apple-placeholder', '+y-apple', '-x-y']);
  jest.useRealTimers();
});
