/*
 * Creates the tap handler of a product card. It reads the card's data while rendering and lets
 * `useMoveToProductCallback` guard the tap. A tap that passes first records where the user came
 * from, if needed, then navigates, and finally calls the caller's `onPress`.
 */
import { graphql, readInlineData } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { ItemStore } from '../../stores/ItemStore';
import type { useHandlePressProduct_CatalogCard$key } from './__generated__/useHandlePressProduct_CatalogCard.graphql';
import { productRouteParams } from './productRouteParams';
import { useMoveToProductCallback } from './useMoveToProductCallback';

interface Options {
  catalogRef: useHandlePressProduct_CatalogCard$key;
  /**
   * The list's part of the route parameters, typed by the second parameter of
   * `productRouteParams`.
   */
  params: Parameters<typeof productRouteParams>[1];
  /**
   * Isn't called for a tap that the guard rejects, such as the second of a double tap.
   */
  onPress?: () => void;
}

export function useHandlePressProduct({ catalogRef, params, onPress }: Options) {
  const navigation = useAppNavigation();
  const card = readInlineData(
    graphql`
      fragment useHandlePressProduct_CatalogCard on CatalogCard
      @inline
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        ad {
          _id
          cpcAdCost
          isAdItem
          type
        }
        ... on SkuCatalogCard {
          sku {
            _id
          }
        }
        ... on ProductCatalogCard {
          recoMeta {
            ad
            r
            recoKey
            s
          }
        }
        newRecoMeta
        product {
          _id
          deal(dealType: $dealType, useFallback: $useFallback) {
            type
          }
          variantGroups(dealType: $dealType, useFallback: $useFallback) {
            dealVariantGroup {
              minTeamPurchasePrice
            }
            originalVariantGroup {
              minTeamPurchasePrice
            }
          }
          skuCatalogMeta {
            skuCatalogGroupId
            skuCatalogId
          }
          ...useMoveToProductCallback_Product
        }
      }
    `,
    catalogRef,
  );
  // The `!` checks nothing at run time, so callers have to leave out cards whose product is null.
  const product = card.product!;
  return useMoveToProductCallback(product, () => {
    if (params.enteringComponent === 'ItemScreen_RelatedItems') {
      // Set before navigating, so the store already holds the value when the product page opens.
      ItemStore.setVisitLeftType('itemClick_ItemScreen_RelatedItems');
    }
    // Passing `product` again after the spread replaces the nullable field with the non-null one,
    // as `productRouteParams` requires.
    navigation.navigate('ProductDetailScreen', productRouteParams({ ...card, product }, params));
    onPress?.();
  });
}
