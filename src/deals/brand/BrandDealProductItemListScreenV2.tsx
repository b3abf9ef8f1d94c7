/*
 * Loads the products of one deal through a Relay connection and shows them in the same list
 * component as the REST screen. The query fetches the first page, the pagination fragment reads it
 * and supplies the paging functions, and `useRelayList` turns the nodes into pages. On the way,
 * `toLegacyItem` reshapes each node into the `LegacyItem` form that the list expects.
 */
import { useCallback } from 'react';
import { graphql } from 'react-relay';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { usePaginationFragment } from '../../ui/lists/usePaginationFragment';
import { emptyConnection, type NodeOf, useRelayList } from '../../ui/lists/useRelayList';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import type { BrandDealProductItemListScreenV2Pagination } from './__generated__/BrandDealProductItemListScreenV2Pagination.graphql';
import type {
  BrandDealProductItemListScreenV2PaginationFragment$data,
  BrandDealProductItemListScreenV2PaginationFragment$key,
} from './__generated__/BrandDealProductItemListScreenV2PaginationFragment.graphql';
import type { BrandDealProductItemListScreenV2Query } from './__generated__/BrandDealProductItemListScreenV2Query.graphql';
import { BrandDealProductList } from './BrandDealProductList';

type Node = NodeOf<BrandDealProductItemListScreenV2PaginationFragment$data['dealProductsOfDeal']>;

/**
 * Used for the first request and for `useRelayList`. The fragment's own default of 25 applies only
 * where no `first` is passed.
 */
const pageSize = 25;

function toLegacyItem(node: Node, dealType?: string): LegacyItem {
  const { priceInfo, review } = node;
  // The score is a sum, not an average: 11 reviews averaging 4.5 give 49.5, rounded to 50. A
  // missing review object gives 0 for both the count and the score.
  const count = review?.totalReviewCount ?? 0;
  // The spread must come first, since the fields after it replace some of the node's own. In
  // particular, `_id` becomes the Mongo product id, and the node's original `_id` moves to
  // `dealProductId`. Most nulls from GraphQL are turned into undefined, an empty string or an
  // empty array on the way.
  return {
    ...node,
    _id: node.mongoProductId ?? '',
    dealProductId: node._id ?? undefined,
    title: node.title ?? undefined,
    itemTitle: node.title ?? undefined,
    mainImageUris: node.imageUrl ? [node.imageUrl] : [],
    totalRatingCount: count,
    totalRatingScore: Math.round((review?.averageRating ?? 0) * count),
    individualPurchasePrice: priceInfo?.originalMinIndividualPrice ?? undefined,
    teamPurchasePrice: priceInfo?.dealMinTeamPrice ?? undefined,
    minDealTeamPurchasePrice: priceInfo?.dealMinTeamPrice ?? undefined,
    dealMinIndividualPrice: priceInfo?.dealMinIndividualPrice,
    originalIndividualPrice: priceInfo?.originalMinIndividualPrice,
    originalTeamPrice: priceInfo?.originalMinTeamPrice,
    dealType,
  };
}

export function BrandDealProductItemListScreenV2() {
  const { bannerId = '', dealType } = useRouteParams('BrandDealProductItemListScreen');
  // `after` is left out, so this query starts at the beginning of the connection. A changed
  // `fetchKey` makes Relay fetch again even though the variables are the same.
  const query = useLazyLoadQuery<BrandDealProductItemListScreenV2Query>(
    graphql`
      query BrandDealProductItemListScreenV2Query(
        $dealId: String!
        $first: Int!
        $after: String
        $sort: DealProductSort
      ) {
        ...BrandDealProductItemListScreenV2PaginationFragment
          @arguments(dealId: $dealId, first: $first, after: $after, sort: $sort)
      }
    `,
    { dealId: bannerId, first: pageSize, sort: 'RECOMMENDATION_DESC' },
    { fetchKey: useFetchKey() },
  );
  // `filters` names the arguments that identify the stored connection. Another deal or sort order
  // therefore gets its own list, while pages that differ only in `first` or `after` are merged
  // into the same one. The data is split off here, and the remaining paging fields go to
  // `useRelayList` unchanged.
  const { data, ...paging } = usePaginationFragment<
    BrandDealProductItemListScreenV2Pagination,
    BrandDealProductItemListScreenV2PaginationFragment$key
  >(
    graphql`
      fragment BrandDealProductItemListScreenV2PaginationFragment on Query
      @argumentDefinitions(
        after: { type: "String" }
        dealId: { type: "String!" }
        first: { type: "Int", defaultValue: 25 }
        sort: { type: "DealProductSort" }
      )
      @refetchable(queryName: "BrandDealProductItemListScreenV2Pagination") {
        dealProductsOfDeal(dealId: $dealId, first: $first, after: $after, sort: $sort)
          @connection(
            key: "BrandDealProductItemListScreenV2_dealProductsOfDeal"
            filters: ["dealId", "sort"]
          ) {
          edges {
            cursor
            node {
              _id
              createdAt
              updatedAt
              displayOrder
              id
              imageUrl
              mongoProductId
              priceInfo {
                dealMinIndividualPrice
                dealMinTeamPrice
                originalMinIndividualPrice
                originalMinTeamPrice
              }
              productId
              review {
                averageRating
                totalReviewCount
              }
              title
              __typename
            }
          }
          pageInfo {
            hasNextPage
            endCursor
            totalElementsCount
          }
        }
      }
    `,
    query,
  );
  // The route's `dealType` is not part of the node, so it is added here. Memoizing keeps the
  // function's identity until `dealType` changes, so `useRelayList` does not get a new converter
  // on every render.
  const toItem = useCallback((node: Node) => toLegacyItem(node, dealType), [dealType]);
  const pages = useRelayList({
    ...paging,
    connection: data.dealProductsOfDeal ?? emptyConnection,
    toItem,
    pageSize,
  });
  return <BrandDealProductList pages={pages} />;
}
