import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { payingScreens } from './payingScreens';

/** Whether the user is on the way through a payment, which nothing may disturb. */
export const isPaying = () =>
  payingScreens.includes(UserStore.routeNameRef?.current ?? '') ||
  Boolean(OrderStore.kakaoPaySubscriptionRequirementParams.kakaoSinglePayRedirectUri);
