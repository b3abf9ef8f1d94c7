import { BackendApis } from '../../net/BackendApis';
import { deduplicate } from '../../net/idempotencyKeys';
import { ignoreInconclusiveResponse } from '../../stores/order/paymentResponse';
import { UserStore } from '../../stores/UserStore';

/** Call this before `UserStore.setIsPayedUser`. If it returns `true`, `isFirstPayment` has to ask the backend. */
export const canBeFirstPayment = () =>
  !UserStore.isLeftUser &&
  !UserStore.userInfo.isPayedUser &&
  !UserStore.userInfo.permanentMarks?.didParticipateNewEvent;

/** Returns `undefined` without a response. */
export const isFirstPayment = deduplicate(async (orderId: string) => {
  const response = ignoreInconclusiveResponse(await BackendApis.checkWhetherFirstPayed(orderId));
  return response && response.status === 200 && !response.data;
});
