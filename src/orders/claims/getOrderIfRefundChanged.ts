import type { CancellationResult } from '../../net/endpoints/claims';
import type { Order } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { calculateRefund } from '../../stores/order/calculateRefund';
import { won } from '../../text/won';

const refundChangedStatus = 2002;

export const refundChangedTitle = '환불 금액이 바뀌었어요';

/** Returns the updated order if the backend has refused a claim because the refund amount has changed. */
export const getOrderIfRefundChanged = (
  response?: ServiceResponse<CancellationResult>,
): Order | undefined =>
  response?.status === refundChangedStatus ? response.data?.order : undefined;

export const showRefundChanged = (order: Order, reason: string) =>
  alert(
    refundChangedTitle,
    `그사이 주문 상태가 달라져 이제 ${won(calculateRefund(order, reason).refund)}을 돌려받아요. 확인하고 다시 신청해주세요.`,
  );
