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

/** An answer names no keys, so that one request asks for one alone. */
async function fetchVariloGateway(key: FeatureKey, userId?: string): Promise<boolean> {
  const [feature] = (await variloGatewayClient.getUserFeatures([key], userId)).features;
  // No screen has waited so far. It is asked for again when one is about to open.
  if (!feature && userId && !UserStore.userId) throw new Error(`Nobody has told about ${key}.`);
  return feature?.value === 'true';
}

const queryOf = (key: FeatureKey, userId?: string) => ({
  queryKey: ['variloGateway', key],
  queryFn: () => fetchVariloGateway(key, userId),
});

/**
 * Asks ahead, so that a screen that is about to open does not have to wait for the answer. Without one, as when somebody
 * signs in meanwhile, it asks again itself. The start names the `userId` whose record hasn't come yet.
 */
export const prefetchVariloGateway = (key: FeatureKey, userId?: string) =>
  queryClient.ensureQueryData(queryOf(key, userId)).catch(() => undefined);

/** Whether a feature is on for the user. The first to ask waits; a failed answer means off. */
export const useVariloGateway = (key: FeatureKey) =>
  useSuspenseQuery({
    ...queryOf(key),
    // A screen must not change its kind under the user's hands.
    refetchOnMount: false,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });

export const useIsCartPhaseOneOpened = () => useVariloGateway('cart-phase-one').data;
export const useIsBrandDealV2 = () => useVariloGateway('brand-deal-v2').data;
export const useIsMainBannerDealV3 = () => useVariloGateway('main-banner-deal-v3').data;
export const useIsTimeDealV2 = () => useVariloGateway('time-deal-v2').data;
export const useIs1212DealV2 = () => useVariloGateway('1212-deal-v2').data;
