/*
 * Draws one product card in a recycled list cell and contains its errors. When the card throws,
 * the boundary's `onError` remembers that card and reports the failure, and the cell then renders
 * null. Once the list passes another card, the comparison no longer matches and a newly mounted
 * boundary tries again.
 */
import { type ComponentProps, useMemo, useState } from 'react';
import { reportFailure } from '../platform/crashReporter';
import { UserStore } from '../stores/UserStore';
import { SafeErrorBoundary } from '../ui/screens/SafeErrorBoundary';
import type { Product_CatalogCard$key } from './cards/__generated__/Product_CatalogCard.graphql';
import type { Product_product$key } from './cards/__generated__/Product_product.graphql';
import type { Product_Variant$key } from './cards/__generated__/Product_Variant.graphql';
import { type CardRouteParams, CatalogProductCard } from './cards/CatalogProductCard';

type CardRef = Product_CatalogCard$key & {
  readonly ad?: { readonly isAdItem?: boolean | null } | null;
  readonly product?: Product_product$key | null;
  /** Set if the card is for a single variant. */
  readonly sku?: Product_Variant$key | null;
};

type CardProps = ComponentProps<typeof CatalogProductCard>;

interface Props extends Pick<CardProps, 'accessibilityLabel' | 'purchaseRewarded' | 'onPress'> {
  card: CardRef;
  /** Passed to the product page as `index`. */
  row: number;
  detailParams: CardRouteParams;
}

/** Renders nothing if the card throws. Don't set a `key`, so that the list can recycle the cell. */
export function CatalogCell({ card, row, detailParams, ...cardProps }: Props) {
  // `detailParams` is spread last, so an `index` in it would win over `row`.
  const params = useMemo(() => ({ index: row, ...detailParams }), [row, detailParams]);
  // Holds the card and not a boolean, because a flag would stay set after recycling and blank the
  // next product too.
  const [failedCard, setFailedCard] = useState<CardRef>();
  // Compares by identity, so a new object for the same product is tried again.
  if (failedCard === card) return null;
  return (
    <SafeErrorBoundary
      onError={(error) => {
        setFailedCard(card);
        reportFailure(error, { screen: UserStore.currentScreenName, item: JSON.stringify(card) });
      }}
    >
      <CatalogProductCard
        {...cardProps}
        catalogRef={card}
        isAd={card.ad?.isAdItem ?? false}
        item={card.product!}
        params={params}
        variantRef={card.sku ?? null}
      />
    </SafeErrorBoundary>
  );
}
