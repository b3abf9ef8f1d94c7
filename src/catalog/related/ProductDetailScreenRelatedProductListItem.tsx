import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { ItemStore } from '../../stores/ItemStore';
import { Touchable } from '../../ui/buttons/Touchable';
import { ProductCatalogItemCard } from '../cards/ProductCatalogItemCard';
import { toItemInfoParam } from '../cards/productRouteParams';
import { useMoveToProductCallback } from '../cards/useMoveToProductCallback';
import type { ProductDetailScreenRelatedProductListItem_CatalogCard$key } from './__generated__/ProductDetailScreenRelatedProductListItem_CatalogCard.graphql';

interface Props {
  productCatalogCardRef: ProductDetailScreenRelatedProductListItem_CatalogCard$key;
  /** Passed to the product page as `enteringComponent`. */
  type: string;
  initialComponent?: string;
  isFrom: string;
  index: number;
}

export const ProductDetailScreenRelatedProductListItem = observer(
  function ProductDetailScreenRelatedProductListItem({
    productCatalogCardRef,
    type,
    initialComponent,
    isFrom,
    index,
  }: Props) {
    const card = useFragment(
      graphql`
        fragment ProductDetailScreenRelatedProductListItem_CatalogCard on CatalogCard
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
            skuCatalogMeta {
              skuCatalogId
              skuCatalogGroupId
            }
          }
          ad {
            _id
            cpcAdCost
            isAdItem
            type
          }
          newRecoMeta
          __typename
          ...ProductCatalogItemCard_CatalogCard
            @arguments(dealType: $dealType, useFallback: $useFallback)
          ... on ProductCatalogCard {
            recoMeta {
              ad
              r
              recoKey
              s
            }
          }
          ... on SkuCatalogCard {
            sku {
              _id
            }
          }
        }
      `,
      productCatalogCardRef,
    );
    const product = card.product!;
    const navigation = useAppNavigation();
    const open = useMoveToProductCallback(product, () => {
      const itemInfo = toItemInfoParam({ ...card, product });
      const { skuCatalogId, skuCatalogGroupId, skuId } = itemInfo;
      ItemStore.setVisitLeftType('itemClick_ItemScreen_RelatedItems');
      navigation.push('ProductDetailScreen', {
        itemId: product._id,
        enteringComponent: type,
        initialComponent: initialComponent || type,
        index,
        type: product.deal?.type ?? null,
        isFrom,
        skuCatalogId,
        skuCatalogGroupId,
        skuId,
        itemInfo,
      });
    });
    return (
      <Touchable activeOpacity={1} onPress={open} testID="product-card">
        <ProductCatalogItemCard productCatalogCardRef={card} />
      </Touchable>
    );
  },
);
