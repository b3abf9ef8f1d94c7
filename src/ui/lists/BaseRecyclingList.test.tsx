import { act, render, screen } from '@testing-library/react-native';
import { lazy, Suspense } from 'react';
import { Text } from 'react-native';
import { BaseRecyclingList } from './BaseRecyclingList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a list appears even if its header loads late and contains a horizontal list', async () => {
  let resolveModule = (_: { default: () => null }) => {};
  const Late = lazy(
    () =>
      new Promise<{ default: () => null }>((resolve) => {
        resolveModule = resolve;
      }),
  );
  const onLoad = jest.fn();
  const renderItem = ({ item }: { item: string }) => <Text>{item}</Text>;
  await render(
    <BaseRecyclingList
      data={['row']}
      ListHeaderComponent={
        <Suspense>
          <BaseRecyclingList data={['strip']} horizontal renderItem={renderItem} />
          <Late />
        </Suspense>
      }
      onLoad={onLoad}
      renderItem={renderItem}
    />,
  );
  await act(async () => resolveModule({ default: () => null }));
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(screen.getByText('strip')).toBeTruthy();
  expect(screen.getByText('row')).toBeTruthy();
  expect(onLoad).toHaveBeenCalled();
});

test('reports that no row is visible when `data` becomes undefined', async () => {
  const pair = { viewabilityConfig: { minimumViewTime: 250 }, onViewableItemsChanged: jest.fn() };
  const list = (data?: string[]) => (
    <BaseRecyclingList data={data} viewabilityConfigCallbackPairs={[pair]} />
  );
  const { rerender } = await render(list(['row']));
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(pair.onViewableItemsChanged).toHaveBeenCalledTimes(1);
  await rerender(list());
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(pair.onViewableItemsChanged).toHaveBeenCalledTimes(2);
  expect(pair.onViewableItemsChanged.mock.lastCall![0].viewableItems).toEqual([]);
});
