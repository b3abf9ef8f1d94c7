import type { Ref } from 'react';
import { graphql, usePaginationFragment } from 'react-relay';
import { useListLoader } from '../../ui/lists/useListLoader';
import type { ListLoaderHandle } from '../../ui/lists/useLoadedState';
import { type CatalogLoadState, usePages } from '../../ui/lists/usePages';
import { useLazyLoadQuery } from '../../ui/Suspense';
import { useScreenAttempt } from '../../ui/screenLayout';
import type {
  HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection$data,
  HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection$key,
} from './__generated__/HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection.graphql';
import type { HorizontalScrollProductSectionProductsLoaderPaginationQuery } from './__generated__/HorizontalScrollProductSectionProductsLoaderPaginationQuery.graphql';
import type { HorizontalScrollProductSectionProductsLoaderQuery } from './__generated__/HorizontalScrollProductSectionProductsLoaderQuery.graphql';

type Edges = NonNullable<
  NonNullable<
    HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection$data['products']
  >['edges']
>;
export type DisplayedProduct = NonNullable<NonNullable<Edges[number]>['node']>;

interface Props {
  _id: string;
  dealType?: string | null;
  onLoaded: (products: CatalogLoadState<DisplayedProduct> | null) => void;
  ref: Ref<ListLoaderHandle>;
}

const pageSize = 16;

/** Fetches the products of one section and draws nothing. */
export function HorizontalScrollProductSectionProductsLoader({
  _id,
  dealType,
  onLoaded,
  ref,
}: Props) {
  const { displaySection } = useLazyLoadQuery<HorizontalScrollProductSectionProductsLoaderQuery>(
    graphql`
      query HorizontalScrollProductSectionProductsLoaderQuery($_id: String!, $dealType: String) {
        displaySection(_id: $_id) {
          ... on HorizontalScrollProductsSection {
            ...HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection
              @arguments(dealType: $dealType)
          }
        }
      }
    `,
    { _id, dealType },
    { fetchKey: useScreenAttempt(), fetchPolicy: 'network-only' },
  );
  const { data, ...paging } = usePaginationFragment<
    HorizontalScrollProductSectionProductsLoaderPaginationQuery,
    HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection$key
  >(
    graphql`
      fragment HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection on HorizontalScrollProductsSection
      @argumentDefinitions(
        after: { type: "String" }
        first: { type: "Int", defaultValue: 30 }
        dealType: { type: "String" }
        useFallback: { type: "Boolean" }
      )
      @refetchable(queryName: "HorizontalScrollProductSectionProductsLoaderPaginationQuery") {
        products(after: $after, first: $first)
          @connection(key: "HorizontalScrollProductSectionProductsLoader_products") {
          pageInfo {
            endCursor
            hasNextPage
          }
          edges {
            node {
              _id
              ...useProductImpression_Product
                @arguments(dealType: $dealType, useFallback: $useFallback)
              ...VerticalDealProductCard_Product
                @arguments(dealType: $dealType, useFallback: $useFallback)
            }
          }
        }
      }
    `,
    displaySection ?? null,
  );
  const { pages, loadNext } = usePages({ ...paging, connection: data?.products });
  useListLoader({ loaded: pages, onLoaded, ref, loadNext, pageSize, refetch: paging.refetch });
  return null;
}
