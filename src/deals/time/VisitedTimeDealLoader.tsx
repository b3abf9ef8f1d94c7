import { observer } from 'mobx-react-lite';
import type { Ref } from 'react';
import { graphql, usePaginationFragment } from 'react-relay';
import { useListLoader } from '../../ui/lists/useListLoader';
import type { ListLoaderHandle } from '../../ui/lists/useLoadedState';
import { type CatalogLoadState, usePages } from '../../ui/lists/usePages';
import { useLazyLoadQuery } from '../../ui/Suspense';
import { useUserAttempt } from '../../wishes/useUserAttempt';
import type {
  VisitedTimeDealLoader_User$data,
  VisitedTimeDealLoader_User$key,
} from './__generated__/VisitedTimeDealLoader_User.graphql';
import type { VisitedTimeDealLoader_UserQuery } from './__generated__/VisitedTimeDealLoader_UserQuery.graphql';
import type { VisitedTimeDealLoaderQuery } from './__generated__/VisitedTimeDealLoaderQuery.graphql';
import { useTimeDealTimeState } from './useTimeDealTimeState';

type Edges = NonNullable<
  NonNullable<VisitedTimeDealLoader_User$data['visitedDealProducts']>['edges']
>;
export type VisitedTimeDeal = NonNullable<NonNullable<Edges[number]>['node']>;

interface Props {
  onLoaded: (products: CatalogLoadState<VisitedTimeDeal> | null) => void;
  ref: Ref<ListLoaderHandle>;
}

const pageSize = 12;

/** Fetches what the buyer has looked at and can have cheaper in this hour. Draws nothing. */
export const VisitedTimeDealLoader = observer(function VisitedTimeDealLoader({
  onLoaded,
  ref,
}: Props) {
  // Each hour has prices of its own.
  const attempt = `${useUserAttempt()} ${useTimeDealTimeState()}`;
  const { me } = useLazyLoadQuery<VisitedTimeDealLoaderQuery>(
    graphql`
      query VisitedTimeDealLoaderQuery {
        me {
          ...VisitedTimeDealLoader_User @arguments(dealType: "timeDeal", useFallback: false)
        }
      }
    `,
    {},
    { fetchKey: attempt, fetchPolicy: 'store-and-network' },
  );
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
    me ?? null,
  );
  const { pages, loadNext } = usePages({ ...paging, connection: data?.visitedDealProducts });
  useListLoader({ loaded: pages, onLoaded, ref, loadNext, pageSize, refetch: paging.refetch });
  return null;
});
