import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { graphql } from 'react-relay';
import { useFetchKey } from '../../ui/SectionBoundary';
import { useLazyLoadQuery } from '../../ui/UnthrottledSuspense';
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
 * The products of the half of the day in which the screen opened, in the shop's order. The screen waits for them.
 * Nobody uses it yet.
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

/** The same from the older service, for a screen that shows its own waiting and failure. Nobody uses it yet. */
export function useGetHalfDayDealItemsWithREST() {
  const [dealType] = useState(determineLegacyHalfDayDealType);
  const { data, isFetching, error, refetch } = useQuery({
    queryKey: ['halfDayDealItems', dealType],
    queryFn: fetchHalfDayDealItemsWithREST,
    refetchOnReconnect: false,
  });
  return { items: data ?? [], isLoading: isFetching, error, refetch };
}
