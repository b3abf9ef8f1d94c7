/*
 * Reads one recommended card through a Relay fragment and draws it as a touchable product card. A
 * press goes through `useMoveToProductCallback`, whose callback first informs the caller and then
 * pushes the product page with the card's ad and recommendation data.
 */
import { graphql, useFragment } from 'react-relay';
import { ProductCatalogItemCard } from '../catalog/cards/ProductCatalogItemCard';
import { useMoveToProductCallback } from '../catalog/cards/useMoveToProductCallback';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { Touchable } from '../ui/buttons/Touchable';
import type { RecommendProductListByCategoryItem_ProductCatalogCard$key } from './__generated__/RecommendProductListByCategoryItem_ProductCatalogCard.graphql';

interface Props {
  productCatalogCardRef: RecommendProductListByCategoryItem_ProductCatalogCard$key;
  enteringComponent?: string;
  initialComponent?: string | null;
  isFrom?: string;
  index: number;
  /** Extra data for the product page. */
  payload?: unknown;
  onPress?: () => void;
}

/** A product card that opens the product with `push`, so that another product page can stay open below. */
export function RecommendProductListByCategoryItem({
  productCatalogCardRef,
  payload,
  onPress,
  enteringComponent,
  initialComponent,
  isFrom,
  index,
}: Props) {
  // Relay masks data, so each child or hook that receives `card` or `product` needs its own
  // fragment spread here. The deal arguments are passed on to the card's fragment, so that the
  // deal type sent to the product page and the drawn card are based on the same deal.
  const card = useFragment(
    graphql`
      fragment RecommendProductListByCategoryItem_ProductCatalogCard on ProductCatalogCard
      @argumentDefinitions(
        dealType: { type: "String", defaultValue: null }
        useFallback: { type: "Boolean", defaultValue: true }
      ) {
        product {
          _id
          ...useMoveToProductCallback_Product
          deal(dealType: $dealType, useFallback: $useFallback) {
            type
          }
        }
        ad {
          _id
          cpcAdCost
          isAdItem
          type
        }
        newRecoMeta
        recoMeta {
          ad
          r
          recoKey
          s
        }
        ...ProductCatalogItemCard_CatalogCard
          @arguments(dealType: $dealType, useFallback: $useFallback)
      }
    `,
    productCatalogCardRef,
  );
  const { ad: adInfo, recoMeta, newRecoMeta } = card;
  // Callers must pass a card that has a product: the assertion only satisfies the type checker and
  // does nothing at run time.
  const product = card.product!;
  const navigation = useAppNavigation();
  const open = useMoveToProductCallback(product, () => {
    onPress?.();
    // The `||` makes an empty `initialComponent` fall back to `enteringComponent`, just like a
    // missing one. A product without a deal sends `null` as its type.
    navigation.push('ProductDetailScreen', {
      itemId: product._id,
      enteringComponent,
      initialComponent: initialComponent || enteringComponent,
      isFrom,
      index,
      type: product.deal?.type ?? null,
      itemInfo: { adInfo, recoMeta, newRecoMeta },
      payload,
    });
  });
  return (
    <Touchable activeOpacity={1} onPress={open} testID="product-card">
      <ProductCatalogItemCard productCatalogCardRef={card} />
    </Touchable>
  );
}
