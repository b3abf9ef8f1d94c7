import { useCallback, useState } from 'react';
import { graphql } from 'react-relay';
import { usePaginationFragment } from '../../ui/lists/usePaginationFragment';
import { emptyConnection, type NodeOf, useRelayList } from '../../ui/lists/useRelayList';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import { isRenderableCard } from '../isRenderableCard';
import { useItemsWithSkeletons } from '../useItemsWithSkeletons';
import { useNormalizeCatalogItemList } from '../useNormalizeCatalogItemList';
import type {
  ProductDetailScreenRelatedProductListQuery_Product$data,
  ProductDetailScreenRelatedProductListQuery_Product$key,
} from './__generated__/ProductDetailScreenRelatedProductListQuery_Product.graphql';
import type { ProductDetailScreenRelatedProductListQuery_ProductQuery } from './__generated__/ProductDetailScreenRelatedProductListQuery_ProductQuery.graphql';
import type {
  ProductDetailScreenRelatedProductListQueryQuery,
  ProductDetailScreenRelatedProductListQueryQuery$variables,
} from './__generated__/ProductDetailScreenRelatedProductListQueryQuery.graphql';

export type RelatedCard = NodeOf<
  ProductDetailScreenRelatedProductListQuery_Product$data['relatedCatalogs']
>;

const placeholders = { first: 10, next: 3 };
const noItems: never[] = [];

/** Loads related products, starting when `loadInitial` is called. */
export function useLoadRelatedProductListQuery({ disable }: { disable: boolean }) {
  const [variables, setVariables] =
    useState<ProductDetailScreenRelatedProductListQueryQuery$variables>();
  const loadInitial = useCallback(
    (queryVariables: ProductDetailScreenRelatedProductListQueryQuery$variables) => {
      if (!disable) setVariables((current) => current ?? queryVariables);
    },
    [disable],
  );
  const query = useRelayQuery<ProductDetailScreenRelatedProductListQueryQuery>(
    graphql`
      query ProductDetailScreenRelatedProductListQueryQuery(
        $productId: String!
        $after: String
        $first: Int
        $initialComponent: String
        $isFrom: String
        $skuId: String
        $skuCatalogId: String
        $minimumCategoryId: Int
      ) {
        product(_id: $productId) {
          ...ProductDetailScreenRelatedProductListQuery_Product
            @arguments(
              after: $after
              first: $first
              initialComponent: $initialComponent
              isFrom: $isFrom
              minimumCategoryId: $minimumCategoryId
              skuCatalogId: $skuCatalogId
              skuId: $skuId
              useFallback: true
            )
        }
      }
    `,
    variables,
    { fetchPolicy: 'network-only' },
  );
  const { data, ...paging } = usePaginationFragment<
    ProductDetailScreenRelatedProductListQuery_ProductQuery,
    ProductDetailScreenRelatedProductListQuery_Product$key
  >(
    graphql`
      fragment ProductDetailScreenRelatedProductListQuery_Product on Product
      @argumentDefinitions(
        after: { type: "String", defaultValue: null }
        dealType: { type: "String", defaultValue: null }
        first: { type: "Int", defaultValue: null }
        initialComponent: { type: "String", defaultValue: null }
        isFrom: { type: "String", defaultValue: null }
        minimumCategoryId: { type: "Int", defaultValue: null }
        skuCatalogId: { type: "String", defaultValue: null }
        skuId: { type: "String", defaultValue: null }
        useFallback: { type: "Boolean", defaultValue: null }
      )
      @refetchable(queryName: "ProductDetailScreenRelatedProductListQuery_ProductQuery") {
        relatedCatalogs(
          after: $after
          first: $first
          initialComponent: $initialComponent
          isFrom: $isFrom
          skuId: $skuId
          skuCatalogId: $skuCatalogId
          minimumCategoryId: $minimumCategoryId
        )
          @connection(
            key: "ProductDetailScreenBody_RelatedCatalogs_Product_relatedCatalogs"
            filters: ["initialComponent", "isFrom", "skuId", "skuCatalogId", "minimumCategoryId"]
          ) {
          pageInfo {
            endCursor
            hasNextPage
          }
          edges {
            node {
              __typename
              _id
              ad {
                isAdItem
              }
              product {
                _id
              }
              ...useGetImpressionDataFormatter_CatalogCard
                @arguments(dealType: $dealType, useFallback: $useFallback)
              ...useCatalogImpression_CatalogCard
                @arguments(dealType: $dealType, useFallback: $useFallback)
              ...ProductDetailScreenRelatedProductListItem_CatalogCard
                @arguments(dealType: $dealType, useFallback: $useFallback)
            }
          }
        }
      }
    `,
    query.data?.product ?? null,
  );
  const related = useRelayList<RelatedCard>({
    ...paging,
    query,
    connection: data && (data.relatedCatalogs ?? emptyConnection),
    isShown: isRenderableCard,
    pageSize: 20,
  });
  const items = useItemsWithSkeletons(related, placeholders);
  const listData = useNormalizeCatalogItemList<RelatedCard>({
    items: disable ? noItems : items,
    numColumns: 2,
  });
  return { loadInitial, isRequested: Boolean(variables), related, listData };
}
