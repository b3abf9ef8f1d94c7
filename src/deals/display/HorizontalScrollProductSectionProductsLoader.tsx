/*
 * Loads the products of one display section and hands them out as a list that can load further
 * pages. A query finds the section by its id, a refetchable fragment reads the product connection
 * from it, and useRelayList combines the two. The deal type goes into the query and from there
 * into the fragment, because the card and impression fragments select their deal data by it.
 */
import { graphql } from 'react-relay';
import { showFailureToast } from '../../stores/user/toast';
import { usePaginationFragment } from '../../ui/lists/usePaginationFragment';
import { useRelayList } from '../../ui/lists/useRelayList';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import type { HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection$key } from './__generated__/HorizontalScrollProductSectionProductsLoader_HorizontalScrollProductsSection.graphql';
import type { HorizontalScrollProductSectionProductsLoaderPaginationQuery } from './__generated__/HorizontalScrollProductSectionProductsLoaderPaginationQuery.graphql';
import type { HorizontalScrollProductSectionProductsLoaderQuery } from './__generated__/HorizontalScrollProductSectionProductsLoaderQuery.graphql';

/**
 * The first load doesn't use this size: the query passes no `first`, so the fragment's default of
 * 30 applies there.
 */
const pageSize = 16;

export function useSectionProducts(_id: string, dealType?: string | null) {
  // With 'network-only', products already in the Relay store don't replace the request, so prices
  // and deals are asked for again.
  const query = useRelayQuery<HorizontalScrollProductSectionProductsLoaderQuery>(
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
    {
      fetchKey: useFetchKey(),
      fetchPolicy: 'network-only',
      retries: true,
      onFailure: showFailureToast,
    },
  );
  // `data` is split off because only its connection is passed on, while the rest goes to the list
  // unchanged. The fragment reference is null while the query has no data and when the backend
  // finds no section; `data?.products` below allows for that.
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
    query.data?.displaySection ?? null,
  );
  return useRelayList({ ...paging, query, connection: data?.products, pageSize });
}
