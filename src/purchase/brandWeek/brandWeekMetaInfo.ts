/*
 * Loads the settings of both brand week groups through React Query and parses them into one common
 * shape. The prefetch and the suspense hooks take their options from the same function, so they
 * agree on the key and the request for each group.
 */
import { useSuspenseQuery } from '@tanstack/react-query';
import { useVariloGateway } from '../../stores/experiments/useVariloGateway';
import { variloGatewayClient } from '../../stores/experiments/variloGatewayClient';
import { queryClient } from '../../stores/queryClient';
import { parseBrandWeekMetaInfo } from './parseBrandWeekMetaInfo';

const metaInfoQuery = (feature: 'brand-week-a' | 'brand-week-b') => ({
  queryKey: [feature],
  // A rejected request is turned into a missing value before parsing, so the query still succeeds.
  // The suspense hooks then return an object without settings instead of throwing to an error
  // boundary.
  queryFn: async () => {
    const response = variloGatewayClient.getUserFeatures([feature]);
    // If the request fails, the product page uses its default colors.
    const value = await response.then(({ features }) => features[0]?.value).catch(() => undefined);
    return parseBrandWeekMetaInfo(value || '');
  },
});

export const useGetMetaInfoOfBrandWeekA = () => useSuspenseQuery(metaInfoQuery('brand-week-a'));
export const useGetMetaInfoOfBrandWeekB = () => useSuspenseQuery(metaInfoQuery('brand-week-b'));

/** Starts the requests early, because the product page waits for this data. */
export function prefetchBrandWeekMetaInfo() {
  queryClient.prefetchQuery(metaInfoQuery('brand-week-a'));
  queryClient.prefetchQuery(metaInfoQuery('brand-week-b'));
}

export const useIsThirdBrandWeekOpened = () => ({
  isThirdBrandWeekOpened: useVariloGateway('is-third-brand-week-opened').data,
});
