/*
 * Drives the impression hooks with a fake navigation object and hand-made viewability reports,
 * then reads the outcome from `ItemStore`. `openList` renders the hook for a list whose rows are
 * single letters, so that `'ab'` stands for two rows and the store's contents can be compared as
 * strings. What a report does depends on the focus at that moment: on a focused, viewable list it
 * reaches the store directly, otherwise it waits in the hook until the recording starts.
 */
import { NavigationContext } from '@react-navigation/native';
import type { ViewToken } from '@shopify/flash-list';
import { act, renderHook } from '@testing-library/react-native';
import type { ComponentProps, PropsWithChildren } from 'react';
import { ItemStore } from '../stores/ItemStore';
import { useListImpressions } from './useListImpressions';
import { useTypedHorizontalItemListV3 } from './useTypedHorizontalItemListV3';

type Navigation = ComponentProps<typeof NavigationContext.Provider>['value'];
type Options = Omit<Parameters<typeof useListImpressions<string>>[0], 'getProducts' | 'isFrom'>;

async function openList(options: Options) {
  let isFocused = true;
  const listeners = new Map<string, () => void>();
  const navigation = {
    isFocused: () => isFocused,
    // Keeps one listener per event, which is enough for the single `useFocusEffect` in the hook.
    // When that effect restarts, the old listeners are removed before the new ones are added.
    addListener: (event: string, listener: () => void) => {
      listeners.set(event, listener);
      return () => listeners.delete(event);
    },
  } as unknown as Navigation;
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={navigation}>{children}</NavigationContext.Provider>
  );
  const { result, rerender, unmount } = await renderHook(
    (initialOptions: Options) =>
      useListImpressions<string>({
        ...initialOptions,
        isFrom: 'Home',
        getProducts: (itemId) => [
          {
            itemId,
            index: 0,
            // The time is a fixed string, so a `Date` in the store shows that the hook put in its
            // own time when it recorded a waiting product.
            record: () => ({
              itemId,
              index: 0,
              itemTitle: itemId,
              isFrom: 'Home',
              loggedAt: '2026-05-01T09:00:00Z',
            }),
          },
        ],
      }),
    { wrapper, initialProps: options },
  );
  // Calls the first pair, which is the one that writes to the store. The hook reads only
  // `changed`, so `viewableItems` can stay empty.
  const report = (isViewable: boolean) => (rows: string) =>
    result.current[0]!.onViewableItemsChanged!({
      viewableItems: [],
      changed: [...rows].map((item) => ({ item, isViewable }) as ViewToken<string>),
    });
  return {
    show: report(true),
    hide: report(false),
    // The async `act` also lets the promise callback run in which the hook records waiting
    // products; without it, the expectations would come too early.
    focus: (value: boolean) =>
      act(async () => {
        isFocused = value;
        listeners.get(value ? 'focus' : 'blur')?.();
      }),
    rerenderWith: (changed: Options) => rerender(changed),
    unmount,
  };
}

const recorded = () => ItemStore.impressionItems.map(({ itemId }) => itemId).join('');
/**
 * Products that were seen and haven't been left yet.
 */
const open = () =>
  ItemStore.impressionItems
    .filter(({ leftAt }) => !leftAt)
    .map(({ itemId }) => itemId)
    .join('');

// The store is shared by all tests here, so records of one test would otherwise show up in the
// next.
beforeEach(() => ItemStore.setImpressionItems([]));

test('records products while they are visible on a focused screen', async () => {
  const list = await openList({ isViewable: true });
  list.show('ab');
  list.hide('a');
  expect([recorded(), open()]).toEqual(['ab', 'b']);
  // Losing the focus closes what is still open, here `b`. Then `c` is reported on the blurred
  // screen, so it stays out of the store until the focus returns.
  await list.focus(false);
  expect(open()).toBe('');
  list.show('c');
  expect(recorded()).toBe('ab');
  await list.focus(true);
  expect([recorded(), open()]).toEqual(['abc', 'c']);
  // `c` is the third record and the only one that waited, so its time is that of the recording and
  // not the string from `record`.
  expect(ItemStore.impressionItems[2]?.loggedAt).toBeInstanceOf(Date);
  await list.unmount();
  expect([open(), ItemStore.focusedIsFromList]).toEqual(['', []]);
});

test.each([
  {
    kind: 'vertical',
    isHorizontal: false,
    at: 'on the next focus',
    recordedBefore: '',
    recordedAfter: 'ab',
  },
  {
    kind: 'horizontal',
    isHorizontal: true,
    at: 'at once',
    recordedBefore: 'ab',
    recordedAfter: 'ab',
  },
])(
  'a $kind list that becomes visible is recorded $at',
  async ({ isHorizontal, recordedBefore, recordedAfter }) => {
    const list = await openList({ isHorizontal, isViewable: false });
    list.show('ab');
    // Only for a horizontal list does this change `isStripInView`, which restarts the focus effect
    // and records `ab`. A vertical list keeps waiting until the effect runs again.
    await list.rerenderWith({ isHorizontal, isViewable: true });
    expect(recorded()).toBe(recordedBefore);
    await list.focus(false);
    await list.focus(true);
    // The horizontal list still has `ab` and not `abab`, because waiting products are dropped once
    // they are recorded.
    expect(recorded()).toBe(recordedAfter);
  },
);

test('records the products of a horizontal list, but not its placeholders', async () => {
  const navigation = { isFocused: () => true, addListener: () => () => {} };
  const wrapper = ({ children }: PropsWithChildren) => (
    <NavigationContext.Provider value={navigation as unknown as Navigation}>
      {children}
    </NavigationContext.Provider>
  );
  const row = { node: { _id: 'apple', title: '사과' }, recoMeta: { recoKey: 'k' } };
  const context = { isFrom: 'Home', isViewable: true };
  const { result } = await renderHook(
    () => useTypedHorizontalItemListV3({ data: [row], context }),
    {
      wrapper,
    },
  );
  const toViewToken = (item: object, index: number) => ({ item, index, isViewable: true });
  // Both rows have the same node, and only the first is marked `empty`. The single record with
  // index 1 therefore has to come from the second row.
  const changed = [toViewToken({ ...row, empty: true }, 0), toViewToken(row, 1)] as never;
  result.current.viewabilityConfigCallbackPairs[0]!.onViewableItemsChanged!({
    changed,
    viewableItems: changed,
  });
  expect(ItemStore.impressionItems).toMatchObject([
    { itemId: 'apple', index: 1, itemTitle: '사과', recoMeta: { recoKey: 'k' }, isFrom: 'Home' },
  ]);
});

test.each([
  ['a vertical list records the latest products unless they were hidden again', false, ''],
  ['a horizontal list records the latest products even if they were hidden again', true, 'c'],
])('when the screen gains focus, %s', async (_label, isHorizontal, expectedRecords) => {
  const list = await openList({ isHorizontal, isViewable: true, shouldKeepLastReportOnly: true });
  await list.focus(false);
  list.show('ab');
  // With `shouldKeepLastReportOnly`, this report replaces the waiting `ab`.
  list.show('c');
  await list.focus(true);
  expect(recorded()).toBe('c');

  ItemStore.setImpressionItems([]);
  await list.focus(false);
  list.show('c');
  // For a vertical list any report made while it isn't recording clears the waiting products, so
  // this one removes `c`. For a horizontal list only a report with a visible row does, so `c`
  // stays.
  list.hide('c');
  await list.focus(true);
  expect(recorded()).toBe(expectedRecords);
});
