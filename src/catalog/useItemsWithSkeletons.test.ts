import { renderHook } from '@testing-library/react-native';
import { VERTICAL_ITEM_SKELETON_DATA } from './catalogRows';
import { useItemsWithSkeletons } from './useItemsWithSkeletons';

test.each([
  [{ state: 'loading' }, '....'],
  [{ items: ['a', 'b'], state: 'more' }, 'ab..'],
  [{ items: ['a', 'b'], state: 'loading' }, 'ab..'],
  [{ items: ['a', 'b'], state: 'end' }, 'ab'],
  [{ items: ['a', 'b'], state: 'failed' }, 'ab'],
  [{ state: 'failed' }, ''],
] as const)('shows %j as "%s"', (list, rows) => {
  const { result } = renderHook(() => useItemsWithSkeletons<string>(list, { first: 4, next: 2 }));
  expect(
    result.current.map((item) => (item === VERTICAL_ITEM_SKELETON_DATA ? '.' : item)).join(''),
  ).toBe(rows);
});
