import { type ReactElement, useRef } from 'react';
import { createProductListPageLoader } from '../catalog/legacy/createProductListPageLoader';
import { ProductGrid } from '../catalog/legacy/ProductGrid';
import { BackendApis } from '../net/BackendApis';
import type { ItemIndex } from '../net/endpoints/recommendations';
import { onlyRecords } from '../net/onlyRecords';
import type { LegacyItem } from '../net/records/LegacyItem';
import { unwrap } from '../net/unwrap';
import { queryKeys } from '../stores/queryKeys';
import { useRestList } from '../ui/lists/useRestList';

const pageSize = 32;
const getItemIndex = (entry: ItemIndex) => Number(typeof entry === 'object' ? entry.index : entry);

interface Props {
  itemId: string;
  source: 'endOrderScreen' | 'orderDetailScreen';
  /** Name of this list in the impression logs. */
  isFrom: string;
  /** Passed to the product page as `enteringComponent`. */
  type: string;
  header: ReactElement;
}

export function RelatedProductList({ itemId, source, isFrom, type, header }: Props) {
  /** Indices of all related products, sorted by the backend. */
  const entries = useRef<readonly ItemIndex[]>([]);
  const pages = useRestList({
    queryKey: queryKeys.relatedItems(itemId, source),
    enabled: itemId !== '',
    load: createProductListPageLoader(async (start) => {
      if (!entries.current.length) {
        const response = await unwrap(BackendApis.getRelatedSkuOrderings(itemId, source));
        entries.current = response.data ?? [];
      }
      const pageEntries = entries.current.slice(start, start + pageSize);
      const response = await unwrap(BackendApis.getItemsInfoByItemIndices(pageEntries));
      const items = onlyRecords(response.data) ?? [];
      const itemsByIndex = new Map(items.map((item) => [Number(item.itemIndex), item]));
      const next = start + pageSize;
      return {
        status: response.status,
        data: pageEntries
          .map((entry) => itemsByIndex.get(getItemIndex(entry)))
          .filter((item): item is LegacyItem => item !== undefined && item._id !== itemId),
        nextPage: next < entries.current.length ? next : undefined,
      };
    }),
  });
  return (
    <ProductGrid
      emptyText="아직 준비된 상품이 없어요."
      isFrom={isFrom}
      ListHeaderComponent={header}
      pages={pages}
      type={type}
    />
  );
}
