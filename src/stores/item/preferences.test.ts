import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ItemStore } from '../ItemStore';
import { UserStore } from '../UserStore';

const categories = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, id) => [id, [1]]));

test('`adjustWeights` raises the weight of one category and lowers the others', () => {
  ItemStore.setStateVectors(categories(100));
  const weights = ItemStore.adjustWeights({ 11: 0.1, 12: 0.4, 13: 0.4, 14: 0.1 }, '11');
  expect(weights[11]).toBeCloseTo(0.20125);
  expect(weights[12]).toBeCloseTo(0.34);

  const preferred = ItemStore.adjustWeights({ 11: 0.5, 12: 0.5, 13: 0, 14: 0 }, '11');
  expect(preferred[12]).toBeCloseTo(0.5 * (1 - 0.075));
  expect(ItemStore.adjustWeights({ 11: 0.5, 12: 0.5 }, '99')).toEqual({ 11: 0.5, 12: 0.5 });
});

test('viewing a product raises the weights of its categories', () => {
  const large = { 1: 0.25, 2: 0.25, 3: 0.25, 4: 0.25 };
  UserStore.setLargeCategoryWeights(large);
  ItemStore.setStateVectors(categories(2));
  ItemStore.setCategoryWeights({ 1: { 11: 0.5, 12: 0.5 }, total: { 11: 0.5, 12: 0.5 } });
  const viewProduct = (mediumCategoryId: number) =>
    ItemStore.updateItemOrderingsByMilvus('item', undefined, {
      _id: 'item',
      categoryInfo: { largeCategoryId: 1, mediumCategoryId },
    } as LegacyItem);

  viewProduct(19);
  expect(UserStore.largeCategoryWeights).toEqual(large);
  viewProduct(11);
  expect(UserStore.largeCategoryWeights[1]).toBeCloseTo(0.2516875);
  expect(UserStore.largeCategoryWeights[2]).toBeCloseTo(0.24925);
  expect(ItemStore.categoryWeights[1]?.[11]).toBeGreaterThan(0.5);
  expect(ItemStore.categoryWeights.total).toEqual(ItemStore.categoryWeights[1]);
});

test('returns the product together with the search query that led to it', async () => {
  const load = jest.spyOn(BackendApis, 'getItemInfoV2');
  load.mockImplementation(async ({ itemId }) => ({ _id: itemId }) as LegacyItem);
  ItemStore.setIsLoadingItemScreen(true);
  const target = { itemId: 'apple', type: 'timeDeal' };
  const itemInfo = { query: '사과' };
  expect(await ItemStore.loadTargetItemInfo({ ...target, itemInfo })).toEqual({
    _id: 'apple',
    query: '사과',
  });
  expect(load).toHaveBeenCalledWith(target);
  expect(ItemStore.isLoadingItemScreen).toBe(false);
});
