import { useRoute } from '@react-navigation/native';
import { use } from 'react';
import { graphql, useLazyLoadQuery } from 'react-relay';
import type { ProductDetailScreenParams } from '../navigation/ProductDetailScreenParams';
import type { ProductDetailScreenQueryQuery } from './__generated__/ProductDetailScreenQueryQuery.graphql';
import { checkIsCPMItem } from './checkIsCPMItem';
import { ProductDetailScreenBody } from './ProductDetailScreenBody';

export function queryVariables(params: ProductDetailScreenParams) {
  const isCPMItem = checkIsCPMItem(params.initialComponent, params.cpmAdSetId);
  return {
    itemId: params.itemId ?? '',
    dealType: params.type ?? null,
    // A paid placement and a cash-back item have a price of their own, or the ordinary one.
    useFallback: !isCPMItem && !params.cashbackItem,
    skuCatalogId: params.skuCatalogId ?? '',
    skuCatalogGroupId: params.skuCatalogGroupId ?? null,
    selectedOptionId: params.selectedOptionIds ?? null,
    isCPMItem,
  };
}

interface Props {
  params: ProductDetailScreenParams;
  /** The press has been answered with the skeleton. On a slow phone that must not wait until the request is made. */
  isAnswered: Promise<void>;
}

export function ProductDetailScreenQuery({ params, isAnswered }: Props) {
  use(isAnswered);
  const { product, holidays } = useLazyLoadQuery<ProductDetailScreenQueryQuery>(
    graphql`
      query ProductDetailScreenQueryQuery(
        $itemId: String!
        $dealType: String
        $useFallback: Boolean
        $skuCatalogId: String!
        $skuCatalogGroupId: String
        $selectedOptionId: String
        $isCPMItem: Boolean
      ) {
        holidays
        product(
          _id: $itemId
          skuCatalogId: $skuCatalogId
          skuCatalogGroupId: $skuCatalogGroupId
          selectedOptionId: $selectedOptionId
        ) {
          ...ProductDetailScreenBody_Product
            @arguments(dealType: $dealType, isCPMItem: $isCPMItem, useFallback: $useFallback)
        }
      }
    `,
    queryVariables(params),
    // Prices and stock change: every visit asks anew, also for a product whose page lies open further down.
    { fetchPolicy: 'network-only', fetchKey: useRoute().key },
  );
  if (!product) throw new Error(`Product not found: ${params.itemId}`);
  return (
    <ProductDetailScreenBody
      key={params.itemId}
      params={params}
      productRef={product}
      holidays={holidays}
    />
  );
}
