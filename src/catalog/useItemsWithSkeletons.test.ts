/*
 * Renders the hook once for each mix of loaded items and list state, and compares the rows as one
 * string in which letters are items and dots are placeholders.
 */
import { renderHook } from '@testing-library/react-native';
import type { PagedList } from '../ui/lists/PagedList';
import { VERTICAL_ITEM_SKELETON_DATA } from './catalogRows';
import { useItemsWithSkeletons } from './useItemsWithSkeletons';

test.each<[string, Pick<PagedList<string>, 'items' | 'state'>, string]>([
  ['shows placeholders while the first page loads', { state: 'loading' }, '....'],
  ['adds placeholders if there is another page', { items: ['a', 'b'], state: 'more' }, 'ab..'],
  ['adds placeholders while another page loads', { items: ['a', 'b'], state: 'loading' }, 'ab..'],
  ['adds no placeholders after the last page', { items: ['a', 'b'], state: 'end' }, 'ab'],
  ['adds no placeholders if another page has failed', { items: ['a', 'b'], state: 'failed' }, 'ab'],
  ['shows nothing if the first page has failed', { state: 'failed' }, ''],
])('%s', (_label, list, rows) => {
  // The counts differ so that the strings tell them apart: without `items` the hook takes `first`
  // and gives four dots, with `items` it takes `next` and gives two.
  const { result } = renderHook(() => useItemsWithSkeletons<string>(list, { first: 4, next: 2 }));
  expect(
    result.current.map((item) => (item === VERTICAL_ITEM_SKELETON_DATA ? '.' : item)).join(''),
  ).toBe(rows);
});
