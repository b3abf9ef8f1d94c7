import { orderState } from './order/orderState';
import { UserStore } from './UserStore';

/** `isLoadingBlocked` is set during start-up and while a picker is open. */
export const isInExternalFlow = () =>
  Boolean(orderState.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri) ||
  UserStore.routeNameRef?.current === 'KakaoPayScreen' ||
  UserStore.isLoadingBlocked;
