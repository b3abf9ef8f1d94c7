/*
 * Loads the signed-in user's viewed products with their prices in the current hourly deal. The
 * query finds the user, the refetchable fragment reads the products in pages, and `useRelayList`
 * turns both into one list state. Two things cause a new load: a changed user key, through the
 * query, and a new hour, through the fragment.
 */
import { graphql } from 'react-relay';
import { showFailureToast } from '../../stores/user/toast';
import { usePaginationFragment } from '../../ui/lists/usePaginationFragment';
import { useRelayList } from '../../ui/lists/useRelayList';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import { useTimeDealTimeState } from '../../ui/timers/useServerTime';
import { useUserFetchKey } from '../../wishes/useUserFetchKey';
import type { VisitedTimeDealLoader_User$key } from './__generated__/VisitedTimeDealLoader_User.graphql';
import type { VisitedTimeDealLoader_UserQuery } from './__generated__/VisitedTimeDealLoader_UserQuery.graphql';
import type { VisitedTimeDealLoaderQuery } from './__generated__/VisitedTimeDealLoaderQuery.graphql';

/**
 * Must equal the default of `first` in the fragment below.
 */
const pageSize = 12;

/** Returns viewed products that are cheaper in this hour. Use it in an `observer`. */
export function useVisitedTimeDeals() {
  // 'store-and-network' shows stored products at once and still sends a request, because their
  // prices may be from an earlier hour.
  const query = useRelayQuery<VisitedTimeDealLoaderQuery>(
    graphql`
      query VisitedTimeDealLoaderQuery {
        me {
          ...VisitedTimeDealLoader_User @arguments(dealType: "timeDeal", useFallback: false)
        }
      }
    `,
    {},
    { fetchKey: useUserFetchKey(), fetchPolicy: 'store-and-network', onFailure: showFailureToast },
  );
  // The fragment hands its own `dealType` and `useFallback` to the three product fragments, so the
  // card and the impression logs read the same prices. `data` is null until the query has returned
  // a user. If the hourly refetch fails, the earlier products stay in the list.
  const { data, ...paging } = usePaginationFragment<
    VisitedTimeDealLoader_UserQuery,
    VisitedTimeDealLoader_User$key
  >(
    graphql`
      fragment VisitedTimeDealLoader_User on User
      @argumentDefinitions(
        after: { type: "String" }
        first: { type: "Int", defaultValue: 12 }
        dealType: { type: "String", defaultValue: "timeDeal" }
        useFallback: { type: "Boolean", defaultValue: false }
      )
      @refetchable(queryName: "VisitedTimeDealLoader_UserQuery") {
        visitedDealProducts(after: $after, first: $first)
          @connection(key: "VisitedTimeDealLoader_visitedDealProducts") {
          pageInfo {
            endCursor
            hasNextPage
          }
          edges {
            node {
              _id
              ...useProductImpression_Product
                @arguments(dealType: $dealType, useFallback: $useFallback)
              ...useGetProductImpressionDataFormatter_Product
                @arguments(dealType: $dealType, useFallback: $useFallback)
              ...VisitedTimeDealItem_Product
                @arguments(dealType: $dealType, useFallback: $useFallback)
            }
          }
        }
      }
    `,
    query.data?.me ?? null,
    // Refetches each hour, because the prices change.
    useTimeDealTimeState(),
  );
  return useRelayList({ ...paging, query, connection: data?.visitedDealProducts, pageSize });
}
