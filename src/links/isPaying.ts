import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { paymentScreens } from './paymentScreens';

/** Returns whether the user is in the middle of a payment, which must not be interrupted. */
export const isPaying = () =>
  paymentScreens.includes(UserStore.routeNameRef?.current ?? '') ||
  Boolean(OrderStore.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri);
