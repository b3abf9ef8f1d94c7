import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { graphql } from 'react-relay';
import { useFetchKey } from '../../ui/screens/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/screens/UnthrottledSuspense';
import type { useGetHalfDayDealItemsProductsQuery } from './__generated__/useGetHalfDayDealItemsProductsQuery.graphql';
import type { useGetHalfDayDealItemsQuery } from './__generated__/useGetHalfDayDealItemsQuery.graphql';
import {
  determineHalfDayDealType,
  determineLegacyHalfDayDealType,
  fetchHalfDayDealItemsWithREST,
  maxHalfDayDealItems,
  toHalfDayDealItems,
} from './fetchHalfDayDealItems';

/**
 * Returns the products of the half-day deal that was running when the screen opened. Suspends while loading.
 *
 * Unused so far, but kept on purpose (see CONTRIBUTING.md).
 */
export function useGetHalfDayDealItemsWithGraphQL() {
  const [dealType] = useState(determineHalfDayDealType);
  const [legacyDealType] = useState(determineLegacyHalfDayDealType);
  const fetchKey = useFetchKey();
  const { dealsV2 } = useLazyLoadQuery<useGetHalfDayDealItemsQuery>(
    graphql`
      query useGetHalfDayDealItemsQuery($dealType: String!) {
        dealsV2(dealType: $dealType) {
          _id
          title
        }
      }
    `,
    { dealType },
    { fetchKey },
  );
  const dealId = dealsV2?.[0]?._id;
  const { dealProductsOfDeal } = useLazyLoadQuery<useGetHalfDayDealItemsProductsQuery>(
    graphql`
      query useGetHalfDayDealItemsProductsQuery($dealId: String!, $first: Int!, $skip: Boolean!) {
        dealProductsOfDeal(dealId: $dealId, first: $first) @skip(if: $skip) {
          ...fetchHalfDayDealItems_products
        }
      }
    `,
    { dealId: dealId ?? '', first: maxHalfDayDealItems, skip: !dealId },
    { fetchKey },
  );
  const items = toHalfDayDealItems(dealProductsOfDeal, legacyDealType);
  return { items, isLoading: false, error: null, refetch: () => {} };
}

/**
 * Returns the products of the current half-day deal from the REST service. Doesn't suspend. Unused so far, but kept on
 * purpose (see CONTRIBUTING.md).
 */
export function useGetHalfDayDealItemsWithREST() {
  const [dealType] = useState(determineLegacyHalfDayDealType);
  const { data, isFetching, error, refetch } = useQuery({
    queryKey: ['halfDayDealItems', dealType],
    queryFn: fetchHalfDayDealItemsWithREST,
    refetchOnReconnect: false,
  });
  return { items: data ?? [], isLoading: isFetching, error, refetch };
}
