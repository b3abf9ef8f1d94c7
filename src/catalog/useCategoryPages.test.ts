import { act, renderHook } from '@testing-library/react-native';
import { VERTICAL_ITEM_SKELETON_DATA } from './catalogRows';
import { useCategoryPages } from './useCategoryPages';

type Options = Parameters<typeof useCategoryPages<string>>[0];

const shown = (items: readonly unknown[]) =>
  items.map((item) => (item === VERTICAL_ITEM_SKELETON_DATA ? '.' : item)).join('');
const page = (cards: string, hasNext = false) => ({ data: [...cards], hasNext, endCursor: null });

async function openList(options: Partial<Options> = {}) {
  const { result, rerender } = await renderHook(useCategoryPages<string>, {
    initialProps: { largeCategoryId: 3, run: 'food', ...options },
  });
  return {
    current: () => result.current,
    shown: () => shown(result.current.items),
    change: (changed: Options) => rerender({ ...options, ...changed }),
    load: (...loaded: Parameters<typeof page>) =>
      act(async () => {
        result.current.loader.onStateChange(page(...loaded));
        await new Promise(requestAnimationFrame);
      }),
    fail: () => act(async () => result.current.onLoaderFailed()),
    /** As the loader does once it is there. */
    loaderAppears: (loadNext = jest.fn()) => {
      result.current.loader.ref.current = { loadNext, variables: { c1: 3 } };
      return loadNext;
    },
  };
}

test('placeholders stand for what is still to come', async () => {
  const onInitialDataLoaded = jest.fn();
  const list = await openList({ onInitialDataLoaded });
  expect(list.shown()).toBe('......');
  await list.load('ab', true);
  expect(list.shown()).toBe('ab....');
  await list.load('abc');
  expect(list.shown()).toBe('abc');
  expect(onInitialDataLoaded.mock.calls).toEqual([[['a', 'b']]]);
});

test('each category keeps its cards, and its failure to itself', async () => {
  const list = await openList();
  await list.load('ab');
  await list.change({ largeCategoryId: 4, run: 'clothes' });
  await list.fail();
  expect([list.shown(), list.current().hasFailed]).toEqual(['', true]);
  await list.change({ largeCategoryId: 5, run: 'garden' });
  expect([list.shown(), list.current().hasFailed]).toEqual(['......', false]);
  await list.change({ largeCategoryId: 3, run: 'food' });
  expect(list.shown()).toBe('ab');
});

test('a pull starts anew, but not before there is something to start anew', async () => {
  const onRefresh = jest.fn();
  const list = await openList({ onRefresh });
  await act(async () => list.current().refresh());
  expect(onRefresh).not.toHaveBeenCalled();

  const loadNext = list.loaderAppears();
  await list.load('ab', true);
  await act(async () => list.current().refresh());
  list.current().loadMore();
  expect([list.shown(), list.current().refreshing]).toEqual(['......', true]);
  expect([onRefresh, loadNext].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);

  await list.fail();
  expect(list.current().refreshing).toBe(false);
  await act(async () => list.current().refresh());
  expect([list.shown(), onRefresh.mock.calls.length]).toEqual(['......', 2]);
});

test('a loader that is still at another category is not asked for more', async () => {
  const list = await openList();
  const loadNext = list.loaderAppears();
  await list.change({ largeCategoryId: 4, run: 'clothes' });
  list.current().loadMore();
  expect(loadNext).not.toHaveBeenCalled();
});
