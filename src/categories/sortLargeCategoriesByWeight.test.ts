/*
 * Checks how stored weights and the fixed boosts order the large categories, when weights are
 * uploaded, and whether the shared tree changes. The tests run as a guest, fill the stores
 * directly, and then compare the returned order with the one in `ItemStore`.
 */
import { renderHook } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { enterAsGuestForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { sortLargeCategoriesByWeight } from './sortLargeCategoriesByWeight';
import { useSortCategoryTree } from './useSortCategoryTree';

const backend = testBackend();
beforeEach(enterAsGuestForTest);

const treeOf = (ids: number[]) =>
  ids.map((_id) => ({
    _id,
    largeCategoryNames: { kr: `${_id}번`, en: `No. ${_id}` },
    mediumCategories: [],
  }));

// In the first case each category gets 1 / 4 = 0.25, so the boosts alone decide: 3, 4, 1, then 2
// without a boost. In the second, 0.6 and 0.4 shrink to 0.6 * 2 / 4 = 0.3 and 0.2, and the missing
// ones get 0.25, which puts 3 and 4 between 1 and 2.
test.each([
  [
    'uses the fixed order and uploads equal weights if no weights are stored',
    undefined,
    [3, 4, 1, 2],
    1,
  ],
  ['completes and uploads the weights if some are missing', { 1: 0.6, 2: 0.4 }, [1, 3, 4, 2], 1],
  [
    'sorts by the stored weights if they are complete',
    { 1: 0.1, 2: 0.2, 3: 0.3, 4: 0.4 },
    [4, 3, 2, 1],
    0,
  ],
  [
    'accepts stored weights if there are as many weights as categories, even if they belong to other categories',
    { 2: 0.1, 7: 0.2, 8: 0.3, 9: 0.4 },
    [2, 3, 4, 1],
    0,
  ],
])('%s', async (_label, storedWeights, order, uploads) => {
  ItemStore.setCategoryTree(treeOf([1, 2, 3, 4]));
  UserStore.changeUserInfo({ weightsPerLargeCategories: storedWeights });

  expect(sortLargeCategoriesByWeight().map(({ _id }) => _id)).toEqual(order);
  // The function sorts the store's array in place, so the store has to show the same order.
  expect(ItemStore.categoryTree.map(({ _id }) => _id)).toEqual(order);

  const path = '/users/category-weights/large';
  // Gives an unexpected upload some time to arrive.
  await (uploads ? backend.waitForRequests(path) : BackendApis.getCurrentDate());
  // Read after sorting, because the upload has to contain the completed weights, not the stored
  // ones.
  const weightsPerLargeCategories = UserStore.largeCategoryWeights;
  const uploadedWeights = (await backend.requests(path)).map(({ body }) => body);
  expect(uploadedWeights).toEqual(
    Array(uploads).fill(expect.objectContaining({ weightsPerLargeCategories })),
  );
});

test('with `isForThisScreen`, the order of the categories on other screens stays the same', async () => {
  ItemStore.setCategoryTree(treeOf([1, 2, 3, 4]));
  UserStore.changeUserInfo({ weightsPerLargeCategories: { 1: 0.1, 2: 0.2, 3: 0.3, 4: 0.4 } });
  const { result } = await renderHook(() => useSortCategoryTree({ isForThisScreen: true }));
  const ids = (categories: { _id: number }[]) => categories.map(({ _id }) => _id);
  // The hook sorts a copy here: its result follows the weights, while the store keeps the original
  // order.
  expect([result.current, ItemStore.categoryTree].map(ids)).toEqual([
    [4, 3, 2, 1],
    [1, 2, 3, 4],
  ]);
});
