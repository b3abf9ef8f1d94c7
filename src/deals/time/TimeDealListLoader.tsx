/*
 * Loads the hourly deals of one tab and category as a paged Relay list. A query selects the
 * catalog, a refetchable fragment on it reads the cards page by page, and `useRelayList` joins the
 * state of both into the result for the screen. Until the query has data, the fragment gets null
 * and the connection is undefined.
 */
import { graphql } from 'react-relay';
import { showFailureToast } from '../../stores/user/toast';
import { usePaginationFragment } from '../../ui/lists/usePaginationFragment';
import { type NodeOf, useRelayList } from '../../ui/lists/useRelayList';
import { useRelayQuery } from '../../ui/loading/useRelayQuery';
import type {
  TimeDealListLoader_DealCatalog$data,
  TimeDealListLoader_DealCatalog$key,
} from './__generated__/TimeDealListLoader_DealCatalog.graphql';
import type { TimeDealListLoader_DealCatalogQuery } from './__generated__/TimeDealListLoader_DealCatalogQuery.graphql';
import type { TimeDealListLoaderQuery } from './__generated__/TimeDealListLoaderQuery.graphql';
import type { TimeDealTab } from './useTimeDealScreenState';

export type TimeDealCard = NodeOf<TimeDealListLoader_DealCatalog$data['cards']>;

interface Options {
  tab: TimeDealTab;
  /** False at night, when there are no hourly deals. */
  hasNextTime: boolean;
  /** -1 for all categories. */
  categoryId: number;
  /** Key of the list. Each hour, tab and category has its own list. */
  listKey: string;
  /**
   * True allows data from the Relay store; false always asks the network, so a list that is opened
   * for the first time doesn't start with old deals.
   */
  wasLoaded: boolean;
}

/**
 * Must equal the default of `first` in the fragment below, which sets the size of the first page.
 */
const pageSize = 24;
/**
 * Cards without a product don't count as shown, so a page of 24 cards can give fewer than 24
 * products.
 */
const isProduct = ({ product }: TimeDealCard) => Boolean(product);

export function useTimeDeals({ tab, hasNextTime, categoryId, listKey, wasLoaded }: Options) {
  // `fetchKey` ties the request to the list, so a new hour loads again even if the variables are
  // the same: 'current' at 14:00 and at 15:00 differ only in the key. For category 3 in the
  // daytime, the condition is `alwaysVisible` false, `c1` 3 and `c2` -1.
  const query = useRelayQuery<TimeDealListLoaderQuery>(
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
    {
      fetchKey: listKey,
      fetchPolicy: wasLoaded ? 'store-or-network' : 'network-only',
      retries: true,
      onFailure: showFailureToast,
    },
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
    query.data?.catalogByDeal ?? null,
  );
  return useRelayList({
    ...paging,
    query,
    connection: data?.cards,
    isShown: isProduct,
    pageSize,
  });
}
