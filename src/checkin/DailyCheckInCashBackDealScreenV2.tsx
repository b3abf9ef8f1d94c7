/*
 * Loads cash-back deals with Relay in two steps: a first query finds the current deals, and the id
 * of the first one is then used to page through its products. The chosen category is state of the
 * screen and a variable of the product query, so picking another one requests other products. The
 * products are converted to the item shape of CashbackDealList, which draws them.
 */
import { useState } from 'react';
import { graphql } from 'react-relay';
import { usePaginationFragment } from '../ui/lists/usePaginationFragment';
import { emptyConnection, useRelayList } from '../ui/lists/useRelayList';
import { useRelayQuery } from '../ui/loading/useRelayQuery';
import { useFetchKey } from '../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../ui/screens/UnthrottledSuspense';
import type { DailyCheckInCashBackDealScreenV2_dealProductsQuery } from './__generated__/DailyCheckInCashBackDealScreenV2_dealProductsQuery.graphql';
import type { DailyCheckInCashBackDealScreenV2_dealsQuery } from './__generated__/DailyCheckInCashBackDealScreenV2_dealsQuery.graphql';
import type { DailyCheckInCashBackDealScreenV2Pagination } from './__generated__/DailyCheckInCashBackDealScreenV2Pagination.graphql';
import type { DailyCheckInCashBackDealScreenV2PaginationFragment$key } from './__generated__/DailyCheckInCashBackDealScreenV2PaginationFragment.graphql';
import type { useConvertDealProductToCashbackItem_dealProduct$key } from './__generated__/useConvertDealProductToCashbackItem_dealProduct.graphql';
import { CashbackDealList } from './CashbackDealList';
import { type CashbackCategory, cashbackCategories } from './cashbackCategories';
import { convertDealProductToCashbackItem } from './convertDealProductToCashbackItem';

/**
 * Used for the first request and for the further pages, so both load the same number. The fragment
 * repeats 20 as its own default, which the query overrides with this value.
 */
const pageSize = 20;

/** Cash-back deals from `dealsV2`. */
export function DailyCheckInCashBackDealScreenV2() {
  // `store-and-network` shows cached deals at once and still asks the server. If the answer brings
  // another first deal, its id changes and the products are requested anew.
  const { dealsV2 } = useLazyLoadQuery<DailyCheckInCashBackDealScreenV2_dealsQuery>(
    graphql`
      query DailyCheckInCashBackDealScreenV2_dealsQuery($dealType: String!) {
        dealsV2(dealType: $dealType) {
          _id
          title
        }
      }
    `,
    { dealType: 'TIME_DEAL' },
    // Refetched, because the cached deal may have ended.
    { fetchKey: useFetchKey(), fetchPolicy: 'store-and-network' },
  );
  const [category, setCategory] = useState<CashbackCategory>(cashbackCategories[0]);
  // Of several deals the first one counts; the rest of the array is ignored.
  const pages = useDealProducts(dealsV2?.[0]?._id ?? '', category.value);
  return <CashbackDealList category={category} onSelect={setCategory} pages={pages} />;
}

/**
 * Defined outside the component, so it is the same function on each render. It takes a fragment
 * key and not plain data, which is why the product's fields are read through the converter.
 */
const toItem = (product: useConvertDealProductToCashbackItem_dealProduct$key) => {
  const item = convertDealProductToCashbackItem(product);
  // Skip products without an id, because they can't be opened.
  return item._id ? item : undefined;
};

function useDealProducts(dealId: string, timeDealCategory: CashbackCategory['value']) {
  // This query selects no fields itself. It spreads the fragment below and passes its variables
  // on, so a new variable has to be added in both places. No cursor is given, so it starts at the
  // first page.
  const query = useRelayQuery<DailyCheckInCashBackDealScreenV2_dealProductsQuery>(
    graphql`
      query DailyCheckInCashBackDealScreenV2_dealProductsQuery(
        $dealId: String!
        $first: Int!
        $after: String
        $timeDealCategory: TimeDealCategory
      ) {
        ...DailyCheckInCashBackDealScreenV2PaginationFragment
          @arguments(
            dealId: $dealId
            first: $first
            after: $after
            timeDealCategory: $timeDealCategory
          )
      }
    `,
    { dealId, first: pageSize, timeDealCategory },
    { fetchKey: useFetchKey() },
  );
  // Relay keeps one connection per combination of the listed filters. Without timeDealCategory
  // among them, products of different categories would share one list. `first` and `after` are
  // left out, because they differ between pages of the same list. Until the query has data, null
  // is passed as the key and data is null.
  const { data, ...paging } = usePaginationFragment<
    DailyCheckInCashBackDealScreenV2Pagination,
    DailyCheckInCashBackDealScreenV2PaginationFragment$key
  >(
    graphql`
      fragment DailyCheckInCashBackDealScreenV2PaginationFragment on Query
      @argumentDefinitions(
        after: { type: "String" }
        dealId: { type: "String!" }
        first: { type: "Int", defaultValue: 20 }
        timeDealCategory: { type: "TimeDealCategory" }
      )
      @refetchable(queryName: "DailyCheckInCashBackDealScreenV2Pagination") {
        dealProducts(
          dealId: $dealId
          first: $first
          after: $after
          timeDealCategory: $timeDealCategory
        )
          @connection(
            key: "DailyCheckInCashBackDealScreenV2_dealProducts"
            filters: ["timeDealCategory", "dealId"]
          ) {
          edges {
            node {
              ...useConvertDealProductToCashbackItem_dealProduct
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
  // Two kinds of "nothing" are kept apart. Without data the connection stays null, which means not
  // loaded yet. With data but a null dealProducts, emptyConnection stands in, so the list counts
  // as loaded and empty.
  return useRelayList({
    ...paging,
    query,
    connection: data && (data.dealProducts ?? emptyConnection),
    toItem,
    pageSize,
  });
}
