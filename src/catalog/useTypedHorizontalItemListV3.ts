import { useListImpressions, type ViewabilityPair } from './useListImpressions';

interface StripRow {
  node: { _id: string; title?: string | null };
  recoMeta?: object;
  /** Whether the row is a placeholder. */
  empty?: boolean;
}

interface Options<Row> {
  data: readonly Row[];
  context: {
    isFrom: string;
    /** Whether the list is on the screen. If not, its products aren't recorded yet. */
    isViewable: boolean;
  };
  /** An additional viewability callback, with its own thresholds. */
  viewabilityConfigCallbackPair?: ViewabilityPair<Row>;
}

/** Returns the list's props. */
export function useTypedHorizontalItemListV3<Row extends StripRow>({
  data,
  context: { isFrom, isViewable },
  viewabilityConfigCallbackPair,
}: Options<Row>) {
  const viewabilityConfigCallbackPairs = useListImpressions<Row>({
    isFrom,
    isViewable,
    viewabilityConfigCallbackPair,
    isHorizontal: true,
    getProducts: ({ node, recoMeta, empty }, index) => {
      if (empty) return [];
      const listed = { itemId: node._id, index };
      const record = () => ({
        ...listed,
        itemTitle: node.title ?? '',
        recoMeta,
        loggedAt: new Date(),
        isFrom,
      });
      return [{ ...listed, record }];
    },
  });
  return { data, keyExtractor, viewabilityConfigCallbackPairs };
}

const keyExtractor = ({ node }: StripRow, index: number) => `${node._id}${index}`;
