import { useSuspenseQuery } from '@tanstack/react-query';
import { useVariloGateway } from '../../stores/experiments/useVariloGateway';
import { variloGatewayClient } from '../../stores/experiments/variloGatewayClient';
import { queryClient } from '../../stores/queryClient';
import { parseBrandWeekMetaInfo } from './parseBrandWeekMetaInfo';

const metaInfoOf = (feature: 'brand-week-a' | 'brand-week-b') => ({
  queryKey: [feature],
  queryFn: async () => {
    const answer = variloGatewayClient.getUserFeatures([feature]);
    // Colours alone: a product without its title and price would be worse than one without them.
    const value = await answer.then(({ features }) => features[0]?.value).catch(() => undefined);
    return parseBrandWeekMetaInfo(value || '');
  },
});

export const useGetMetaInfoOfBrandWeekA = () => useSuspenseQuery(metaInfoOf('brand-week-a'));
export const useGetMetaInfoOfBrandWeekB = () => useSuspenseQuery(metaInfoOf('brand-week-b'));

/** Asks for both at once and ahead: every product page waits for them. */
export function loadBrandWeekMetaInfo() {
  queryClient.prefetchQuery(metaInfoOf('brand-week-a'));
  queryClient.prefetchQuery(metaInfoOf('brand-week-b'));
}

export const useIsThirdBrandWeekOpened = () => ({
  isThirdBrandWeekOpened: useVariloGateway('is-third-brand-week-opened').data,
});
