import { useRoute } from '@react-navigation/native';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { useListImpressions } from '../useListImpressions';
import { useProductImpression_Legacy } from './useProductImpression_Legacy';

interface Options<Row> {
  isFrom: string;
  isViewable: boolean;
  isHorizontal?: boolean;
  /** What stands in a row, from the place of its first product on. Placeholders are nothing. */
  itemsOf: (
    row: Row,
    place: number,
  ) => { items: readonly (LegacyItem | undefined)[]; first: number };
}

/** Records and logs which products of an older list were seen. Gives the viewability rules for the list. */
export function useItemListImpressions<Row>({
  isFrom,
  isViewable,
  isHorizontal = false,
  itemsOf,
}: Options<Row>) {
  const params = useRoute().params as { initialComponent?: string; query?: string } | undefined;
  const logImpression = useProductImpression_Legacy({
    initialComponent: params?.initialComponent,
    isFrom,
    query: params?.query,
  });
  const type = isHorizontal ? 'unknown_horizontal' : 'unknown_vertical';
  return useListImpressions<Row>({
    isFrom,
    isViewable,
    isHorizontal,
    keepsLastReportOnly: true,
    productsOf: (row, place) => {
      const { items, first } = itemsOf(row, place);
      return items.flatMap((item, column) => {
        if (!item) return [];
        const index = first + column;
        const { _id: itemId, itemTitle, title, recoMeta } = item;
        return {
          itemId,
          index,
          record: () => ({
            index,
            itemId,
            itemTitle: itemTitle ?? title ?? '',
            loggedAt: new Date(),
            recoMeta: recoMeta as object | undefined,
            isFrom,
          }),
          log: () => logImpression(item, { index, type }),
        };
      });
    },
  });
}
