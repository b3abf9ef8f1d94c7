import { orderState } from './order/orderState';
import { UserStore } from './UserStore';

/** `isLoadingBlocked` is `true` from the app's start until a screen resets it. */
export const isInExternalFlow = () =>
  Boolean(orderState.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri) ||
  UserStore.routeNameRef?.current === 'KakaoPayScreen' ||
  UserStore.isLoadingBlocked;
