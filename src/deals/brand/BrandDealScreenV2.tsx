/*
 * Loads the brand deals by GraphQL and shows the products of the selected one. The screen
 * component queries the brands, converts them to the entries of the brand row and holds the
 * selected id. That id goes to a child component, which runs a second query for the products,
 * pages through them with a fragment and converts each one to a list item. A tap on a brand
 * changes the id and so replaces the child.
 */
import { useMemo, useState } from 'react';
import { graphql } from 'react-relay';
import { useRouteParams } from '../../navigation/useRouteParams';
import { toPagedList } from '../../ui/lists/PagedList';
import { usePaginationFragment } from '../../ui/lists/usePaginationFragment';
import { emptyConnection, useRelayList } from '../../ui/lists/useRelayList';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import type { BrandDealScreenV2_dealProductsQuery } from './__generated__/BrandDealScreenV2_dealProductsQuery.graphql';
import type { BrandDealScreenV2_dealsQuery } from './__generated__/BrandDealScreenV2_dealsQuery.graphql';
import type { BrandDealScreenV2Pagination } from './__generated__/BrandDealScreenV2Pagination.graphql';
import type { BrandDealScreenV2PaginationFragment$key } from './__generated__/BrandDealScreenV2PaginationFragment.graphql';
import type { useConvertDealProductToItem_dealProduct$key } from './__generated__/useConvertDealProductToItem_dealProduct.graphql';
import { BrandDealItems } from './BrandDealItems';
import { BrandDealScreenBody } from './BrandDealScreenBody';
import { BrandDealTypeHeader } from './BrandDealTypeHeader';
import { convertDealProductToItem } from './convertDealProductToItem';

/**
 * Used for the first query and again by the list hook for later pages, so both ask for the same
 * number.
 */
const pageSize = 20;

export function BrandDealScreenV2() {
  const { initialBrandDealId } = useRouteParams('BrandDealScreen');
  const { dealsV2 } = useLazyLoadQuery<BrandDealScreenV2_dealsQuery>(
    graphql`
      query BrandDealScreenV2_dealsQuery($dealType: String!, $sort: DealSort) {
        dealsV2(dealType: $dealType, sort: $sort) {
          _id
          title
          imageUrl
        }
      }
    `,
    { dealType: 'BRAND_DEAL' },
    { fetchKey: useFetchKey() },
  );
  // Missing fields become empty strings, because the entries of the brand row need real strings.
  // The memo keeps the same array until the query returns other deals.
  const brands = useMemo(
    () =>
      (dealsV2 ?? []).map(({ _id, title, imageUrl }) => ({
        _id: _id ?? '',
        brandName: title ?? '',
        brandImageUri: imageUrl ?? '',
      })),
    [dealsV2],
  );
  // The route's id wins over the first brand. This is evaluated on the first render only, so
  // brands that change later don't move the selection. Without any brand the id stays undefined,
  // and the screen shows an empty list instead of querying products.
  const [activeId, setActiveId] = useState(initialBrandDealId ?? brands[0]?._id);

  return (
    <BrandDealScreenBody
      brands={
        <BrandDealTypeHeader
          activeId={activeId}
          brandDealTypeHeader={brands}
          setActiveId={setActiveId}
        />
      }
    >
      {activeId ? (
        // The new key for each brand makes the list start at the top.
        <DealProducts dealId={activeId} key={activeId} />
      ) : (
        <BrandDealItems pages={toPagedList([])} />
      )}
    </BrandDealScreenBody>
  );
}

/**
 * Defined outside the component, so the list hook gets the same function on each render.
 */
const toItem = (product: useConvertDealProductToItem_dealProduct$key) => {
  const item = convertDealProductToItem(product, 'newBrandDeal');
  // Leaves out products without an id, because they can't be opened.
  return item._id ? item : undefined;
};

function DealProducts({ dealId }: { dealId: string }) {
  const query = useRelayQuery<BrandDealScreenV2_dealProductsQuery>(
    graphql`
      query BrandDealScreenV2_dealProductsQuery(
        $dealId: String!
        $first: Int!
        $after: String
        $sort: DealProductSort
      ) {
        ...BrandDealScreenV2PaginationFragment
          @arguments(dealId: $dealId, first: $first, after: $after, sort: $sort)
      }
    `,
    { dealId, first: pageSize, sort: 'RECOMMENDATION_DESC' },
    { fetchKey: useFetchKey() },
  );
  // The query above fetches the first page, and this fragment reads it and fetches the following
  // ones. The connection is stored per `dealId` and `sort`, so products of different brands don't
  // mix. `first` and `after` are left out of the filters because they change from page to page
  // within one list.
  const { data, ...paging } = usePaginationFragment<
    BrandDealScreenV2Pagination,
    BrandDealScreenV2PaginationFragment$key
  >(
    graphql`
      fragment BrandDealScreenV2PaginationFragment on Query
      @argumentDefinitions(
        after: { type: "String" }
        dealId: { type: "String!" }
        first: { type: "Int", defaultValue: 20 }
        sort: { type: "DealProductSort" }
      )
      @refetchable(queryName: "BrandDealScreenV2Pagination") {
        dealProductsOfDeal(dealId: $dealId, first: $first, after: $after, sort: $sort)
          @connection(
            key: "BrandDealPageBrandDealSectionV2_dealProductsOfDeal"
            filters: ["dealId", "sort"]
          ) {
          edges {
            node {
              ...useConvertDealProductToItem_dealProduct
            }
          }
          pageInfo {
            endCursor
            hasNextPage
          }
        }
      }
    `,
    query.data ?? null,
  );
  // `data &&` keeps two cases apart: while the query has no data the connection stays null, but a
  // loaded answer without a connection counts as an empty list.
  const pages = useRelayList({
    ...paging,
    query,
    connection: data && (data.dealProductsOfDeal ?? emptyConnection),
    toItem,
    pageSize,
  });
  return <BrandDealItems pages={pages} />;
}
