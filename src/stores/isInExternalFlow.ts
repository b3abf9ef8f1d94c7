import { orderState } from './order/orderState';
import { UserStore } from './UserStore';

/**
 * Returns whether the user is paying with KakaoPay or choosing something in a system picker. Also `true` during
 * start-up.
 */
export const isInExternalFlow = () =>
  Boolean(orderState.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri) ||
  UserStore.routeNameRef?.current === 'KakaoPayScreen' ||
  UserStore.isLoadingBlocked;
