import type { FlashListProps } from '@shopify/flash-list';
import { useMemo } from 'react';
import { IMPRESSION_VIEWABILITY_CONFIG } from './IMPRESSION_VIEWABILITY_CONFIG';
import { useListImpressions } from './useListImpressions';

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
  viewabilityConfigCallbackPair?: NonNullable<
    FlashListProps<Row>['viewabilityConfigCallbackPairs']
  >[number];
}

/** What a sideways strip of products needs to draw its rows and to record what was seen. */
export function useTypedHorizontalItemListV3<Row extends StripRow>({
  data,
  context: { isFrom, isViewable },
  viewabilityConfigCallbackPair,
}: Options<Row>) {
  const onViewableItemsChanged = useListImpressions<Row>({
    isFrom,
    isViewable,
    isHorizontal: true,
    productsOf: ({ node, recoMeta, empty }, index) => {
      if (empty) return [];
      const seen = { itemId: node._id, index };
      const record = () => ({
        ...seen,
        itemTitle: node.title ?? '',
        recoMeta,
        loggedAt: new Date(),
        isFrom,
      });
      return [{ ...seen, record }];
    },
  });
  const viewabilityConfigCallbackPairs = useMemo(
    () => [
      { viewabilityConfig: IMPRESSION_VIEWABILITY_CONFIG, onViewableItemsChanged },
      ...(viewabilityConfigCallbackPair ? [viewabilityConfigCallbackPair] : []),
    ],
    [onViewableItemsChanged, viewabilityConfigCallbackPair],
  );
  return { data, keyExtractor, viewabilityConfigCallbackPairs };
}

const keyExtractor = ({ node }: StripRow, index: number) => `${node._id}${index}`;
