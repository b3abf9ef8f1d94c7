import { paymentScreens } from '../stores/checkoutScreens';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';

/** Returns whether the user is on the page or in the app of a payment service. */
export const isAtPaymentService = () =>
  paymentScreens.includes(UserStore.routeNameRef?.current ?? '') ||
  Boolean(OrderStore.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri);
