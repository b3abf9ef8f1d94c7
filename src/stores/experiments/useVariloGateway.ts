import { useSuspenseQuery } from '@tanstack/react-query';
import { queryClient } from '../queryClient';
import { UserStore } from '../UserStore';
import { variloGatewayClient } from './variloGatewayClient';

type FeatureKey =
  | 'home-webview'
  | 'my-info-webview'
  | 'pdp-webview'
  | 'cart-phase-one'
  | 'brand-deal-v2'
  | 'main-banner-deal-v3'
  | 'time-deal-v2'
  | '1212-deal-v2'
  | 'vimza'
  | 'is-brand-week-a-opened'
  | 'is-brand-week-b-opened'
  | 'is-third-brand-week-opened';

/** Requests one feature at a time. */
async function fetchVariloGateway(key: FeatureKey, userId?: string): Promise<boolean> {
  const [feature] = (await variloGatewayClient.getUserFeatures([key], userId)).features;
  // At start-up, throws an error instead of returning `false`, so that the query runs again later.
  if (!feature && userId && !UserStore.userId) throw new Error(`Preloading ${key} failed.`);
  return feature?.value === 'true';
}

const queryOf = (key: FeatureKey, userId?: string) => ({
  queryKey: ['variloGateway', key],
  queryFn: () => fetchVariloGateway(key, userId),
});

/** Preloads a feature flag. Pass `userId` at start-up, when `UserStore` doesn't know it yet. */
export const prefetchVariloGateway = (key: FeatureKey, userId?: string) =>
  queryClient.ensureQueryData(queryOf(key, userId)).catch(() => undefined);

/** Suspends until the value is known. A failed request means "off". */
export const useVariloGateway = (key: FeatureKey) =>
  useSuspenseQuery({
    ...queryOf(key),
    // Not refetched for the same user while a screen uses it, because a new value could switch the screen to another
    // version.
    refetchOnMount: false,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });

export const useIsCartPhaseOneOpened = () => useVariloGateway('cart-phase-one').data;
export const useIsBrandDealV2 = () => useVariloGateway('brand-deal-v2').data;
export const useIsMainBannerDealV3 = () => useVariloGateway('main-banner-deal-v3').data;
export const useIsTimeDealV2 = () => useVariloGateway('time-deal-v2').data;
export const useIs1212DealV2 = () => useVariloGateway('1212-deal-v2').data;
