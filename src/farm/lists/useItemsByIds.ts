import { BackendApis } from '../../net/BackendApis';
import { useIndexedItems } from '../useIndexedItems';

export const useItemsByIds = (itemIds: readonly string[]) =>
  useIndexedItems({
    queryKey: ['namedItems', itemIds],
    loadIndex: async () =>
      itemIds.length
        ? BackendApis.getItemIndiciesByItemIds(itemIds)
        : { status: 200, data: [] as number[] },
    loadItems: (indices) => BackendApis.getItemsInfoByItemIndices(indices),
  });
