import { useListImpressions, type ViewabilityPair } from './useListImpressions';

interface StripRow {
  node: { _id: string; title?: string | null };
  recoMeta?: object;
  /** Stands for a product that is still to come. */
  empty?: boolean;
}

interface Options<Row> {
  data: readonly Row[];
  context: {
    isFrom: string;
    /** Whether the strip is in sight. Nothing is recorded before. */
    isViewable: boolean;
  };
  /** One more rule for what counts as seen. */
  viewabilityConfigCallbackPair?: ViewabilityPair<Row>;
}

/** What a sideways strip of products needs to draw its rows and to record what was seen. */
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
