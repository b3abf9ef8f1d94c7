import { orderState } from './order/orderState';
import { UserStore } from './UserStore';

/** Returns whether the user is in a payment or an upload that leads out of the app. */
export const isInExternalFlow = () =>
  Boolean(orderState.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri) ||
  UserStore.routeNameRef?.current === 'KakaoPayScreen' ||
  UserStore.isLoadingBlocked;
