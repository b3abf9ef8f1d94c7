/*
 * Tells whether a payment redirect URI is set, `KakaoPayScreen` is the current route or loading is
 * blocked.
 */
import { orderState } from './order/orderState';
import { UserStore } from './UserStore';

export const isInExternalFlow = () =>
  Boolean(orderState.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri) ||
  UserStore.routeNameRef?.current === 'KakaoPayScreen' ||
  UserStore.isLoadingBlocked;
