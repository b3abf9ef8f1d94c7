import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { paymentScreens } from './paymentScreens';

/** Whether the user is on the way through a payment, which nothing may disturb. */
export const isPaying = () =>
  paymentScreens.includes(UserStore.routeNameRef?.current ?? '') ||
  Boolean(OrderStore.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri);
