import type { Ref } from 'react';
import { graphql, usePaginationFragment } from 'react-relay';
import { useListLoader } from '../../ui/lists/useListLoader';
import type { ListLoaderHandle } from '../../ui/lists/useLoadedState';
import { type CatalogLoadState, usePages } from '../../ui/lists/usePages';
import { useLazyLoadQuery } from '../../ui/Suspense';
import type {
  TimeDealListLoader_DealCatalog$data,
  TimeDealListLoader_DealCatalog$key,
} from './__generated__/TimeDealListLoader_DealCatalog.graphql';
import type { TimeDealListLoader_DealCatalogQuery } from './__generated__/TimeDealListLoader_DealCatalogQuery.graphql';
import type { TimeDealListLoaderQuery } from './__generated__/TimeDealListLoaderQuery.graphql';
import type { TimeDealTab } from './useTimeDealScreenState';

type Edges = NonNullable<NonNullable<TimeDealListLoader_DealCatalog$data['cards']>['edges']>;
export type TimeDealCard = NonNullable<NonNullable<Edges[number]>['node']>;

interface Props {
  tab: TimeDealTab;
  /** Something is sold at this time of day. */
  hasNextTime: boolean;
  /** -1 for all. */
  categoryId: number;
  /** Names what was asked for and when: under another name the server is asked again. */
  run: string;
  /** What the store has of this list is still true. */
  isKnown: boolean;
  onLoaded: (pages: CatalogLoadState<TimeDealCard> | null) => void;
  ref: Ref<ListLoaderHandle>;
}

const pageSize = 24;
const isProduct = ({ product }: TimeDealCard) => Boolean(product);

/** Fetches the cards of the hourly deals and draws nothing. */
export function TimeDealListLoader({
  tab,
  hasNextTime,
  categoryId,
  run,
  isKnown,
  onLoaded,
  ref,
}: Props) {
  const { catalogByDeal } = useLazyLoadQuery<TimeDealListLoaderQuery>(
    graphql`
      query TimeDealListLoaderQuery($tab: String!, $condition: DealCatalogConditionInput) {
        catalogByDeal(dealType: "timeDeal", displayVersion: $tab, condition: $condition) {
          ...TimeDealListLoader_DealCatalog
        }
      }
    `,
    {
      tab,
      condition: { timeDealCondition: { alwaysVisible: !hasNextTime, c1: categoryId, c2: -1 } },
    },
    { fetchKey: run, fetchPolicy: isKnown ? 'store-or-network' : 'network-only' },
  );
  const { data, ...paging } = usePaginationFragment<
    TimeDealListLoader_DealCatalogQuery,
    TimeDealListLoader_DealCatalog$key
  >(
    graphql`
      fragment TimeDealListLoader_DealCatalog on DealCatalog
      @argumentDefinitions(first: { type: "Int", defaultValue: 24 }, after: { type: "String" })
      @refetchable(queryName: "TimeDealListLoader_DealCatalogQuery") {
        cards(first: $first, after: $after) @connection(key: "TimeDealListLoader_DealCatalog_cards") {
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
                ...TimeDealHorizontalProductCard_Product
              }
              ...useGetImpressionDataFormatter_CatalogCard
              ...useCatalogImpression_CatalogCard
            }
          }
        }
      }
    `,
    catalogByDeal ?? null,
  );
  const { pages, loadNext } = usePages({ ...paging, connection: data?.cards }, isProduct);
  useListLoader({
    loaded: pages,
    onLoaded,
    ref,
    loadNext,
    pageSize,
    refetch: paging.refetch,
  });
  return null;
}
