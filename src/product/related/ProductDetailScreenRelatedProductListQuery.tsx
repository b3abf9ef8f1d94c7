import { type Ref, useEffect, useImperativeHandle } from 'react';
import { graphql, type PreloadedQuery, usePaginationFragment } from 'react-relay';
import { useCardPages } from '../../catalog/useCardPages';
import type { CatalogLoadState } from '../../ui/lists/usePages';
import { usePreloadedQuery } from '../../ui/Suspense';
import type {
  ProductDetailScreenRelatedProductListQuery_Product$data,
  ProductDetailScreenRelatedProductListQuery_Product$key,
} from './__generated__/ProductDetailScreenRelatedProductListQuery_Product.graphql';
import type { ProductDetailScreenRelatedProductListQuery_ProductQuery } from './__generated__/ProductDetailScreenRelatedProductListQuery_ProductQuery.graphql';
import type { ProductDetailScreenRelatedProductListQueryQuery } from './__generated__/ProductDetailScreenRelatedProductListQueryQuery.graphql';

type Catalogs = NonNullable<
  ProductDetailScreenRelatedProductListQuery_Product$data['relatedCatalogs']
>;
export type RelatedCard = NonNullable<NonNullable<Catalogs['edges']>[number]['node']>;

export const PRODUCT_DETAIL_SCREEN_RELATED_PRODUCT_LIST_QUERY = graphql`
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
`;

export interface RelatedProductsHandle {
  loadNext: () => void;
}

interface Props {
  preloadedQueryRef: PreloadedQuery<ProductDetailScreenRelatedProductListQueryQuery>;
  onStateChange: (pages: CatalogLoadState<RelatedCard>) => void;
  ref: Ref<RelatedProductsHandle>;
}

/** Fetches the products that are like another one, page by page. Draws nothing. */
export function ProductDetailScreenRelatedProductListQuery({
  preloadedQueryRef,
  onStateChange,
  ref,
}: Props) {
  const { product } = usePreloadedQuery<ProductDetailScreenRelatedProductListQueryQuery>(
    PRODUCT_DETAIL_SCREEN_RELATED_PRODUCT_LIST_QUERY,
    preloadedQueryRef,
  );
  const paging = usePaginationFragment<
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
    product ?? null,
  );
  const { pages, loadNext } = useCardPages({ ...paging, connection: paging.data?.relatedCatalogs });
  useEffect(() => onStateChange(pages), [pages, onStateChange]);
  useImperativeHandle(ref, () => ({ loadNext: () => loadNext(20) }), [loadNext]);
  return null;
}
