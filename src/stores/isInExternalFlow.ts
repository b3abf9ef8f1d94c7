import { orderState } from './order/orderState';
import { UserStore } from './UserStore';

/** Whether the user is still on the way through a payment or an upload that leads out of the application. */
export const isInExternalFlow = () =>
  Boolean(orderState.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri) ||
  UserStore.routeNameRef?.current === 'KakaoPayScreen' ||
  UserStore.isLoadingBlocked;
