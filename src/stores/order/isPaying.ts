import { UserStore } from '../UserStore';
import { orderState } from './orderState';

/**
 * Whether checkout is paying or KakaoPay's page is open. Meanwhile, the app doesn't check earlier payments in the
 * background: they may be for the same orders, and the result would cover the running payment.
 */
export const isPaying = () =>
  orderState.isPaymentInProgress || UserStore.routeNameRef?.current === 'KakaoPayScreen';
