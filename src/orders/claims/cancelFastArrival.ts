import { BackendApis } from '../../net/BackendApis';
import { tryRequest } from '../../net/discardServerError';
import type { CancelInfo } from '../../net/endpoints/claims';
import { deduplicate } from '../../net/idempotencyKeys';
import { createPendingOperations, type Outcome } from '../../net/pendingOperations';
import type { Order, OrderStatus } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { calculateRefund } from '../../stores/order/calculateRefund';
import { isCancelOrRefundStatus } from '../../stores/order/orderStage';
import {
  refetchOrder,
  refetchOrderStatus,
  updateOrderInLists,
} from '../../stores/order/orderUpdates';
import { UserStore } from '../../stores/UserStore';
import {
  applyCancellationEffects,
  type CanceledOrder,
  getCancellationEffects,
} from './applyCancellationEffects';
import { notifyIfAwaitingSeller } from './notifyIfAwaitingSeller';
import {
  cancellationSubject,
  fetchClaimOutcome,
  isSameClaim,
  showClaimUnconfirmed,
  showLateClaimOutcome,
} from './pendingClaims';

interface FastCancellation extends CanceledOrder {
  title: string;
  sellerId: string;
  info: CancelInfo;
  /** Status of the order after the cancellation. */
  status: OrderStatus;
  costs: [totalPrice: number, shippingFee: number, returnFee: number, totalReturnFee: number];
}

const messageFor = ({ orderId, title }: FastCancellation) =>
  `안녕하세요. 성장 파트너 주미보입니다.\n\n고객님께서 출고지시 된 바로도착 상품의 주문을 취소하셨습니다.\n\n취소가능 기한 내 상품으로, 정상 취소처리 되었으며 판매자 페이지에서 상세 취소 내역 확인해주시기 바랍니다.\n\n[상품명]\n${title}\n\n[주문아이디]\n${orderId}\n\n감사합니다.`;

const withTime = (info: CancelInfo) => ({ ...info, cancelRequestedAt: new Date().toISOString() });

function requestCancel(orderId: string, info: ReturnType<typeof withTime>) {
  const { cancelReason = '', cancelRequestedAt, ...more } = info;
  return BackendApis.initiateCancelOrderForFastArrival(UserStore.userInfo._id, orderId, {
    cancelReasonForFastArrival: cancelReason,
    cancelRequestedAt,
    cancelDetailedReasonForFastArrival: more.cancelDetailedReason,
    refundSolutionForFastArrival: more.refundSolution,
    refundMethodForFastArrival: more.refundMethod,
  });
}

type FastCancellationResponse = ServiceResponse & { isThrough: boolean };

const isAwaitingApproval = (status = '') => status.startsWith('canceling');

async function fetchCancellationOutcome(
  cancellation: FastCancellation,
): Promise<Outcome<FastCancellationResponse>> {
  const outcome = await fetchClaimOutcome(cancellation);
  if (!outcome || outcome === 'not done') return outcome;
  // As long as the seller has to approve the cancellation, the order counts as not canceled.
  return isAwaitingApproval(outcome.data?.changedStatus)
    ? 'not done'
    : { ...outcome, isThrough: true };
}

/** Cancels the order without waiting for the seller's approval. */
async function cancel(cancellation: FastCancellation): Promise<Outcome<FastCancellationResponse>> {
  const { orderId, costs, sellerId } = cancellation;
  const info = withTime(cancellation.info);
  const cancelResponse = await tryRequest(() => requestCancel(orderId, info));
  if (cancelResponse?.status !== 2000) {
    const order = await refetchOrder(orderId);
    const isRequested = order && isAwaitingApproval(order.status);
    // Continues if the backend already has this cancellation.
    if (!isRequested || (cancelResponse && !isSameClaim(order, info)))
      return cancelResponse && { ...cancelResponse, isThrough: false };
  }
  const approval = await BackendApis.approveOrderCancel(orderId, ...costs, sellerId);
  if (!approval) return undefined;
  const isThrough =
    approval.status === 200 || (await refetchOrderStatus(orderId)) === cancellation.status;
  return { ...approval, isThrough };
}

async function applyCancellation(cancelled: FastCancellation) {
  const { orderId, sellerId, status, info } = cancelled;
  updateOrderInLists(orderId, { status, cancelInfo: withTime(info) });
  applyCancellationEffects(cancelled, status);
  const seller = await BackendApis.getSellerInfo(sellerId);
  const phoneNumber = seller?.data?.phoneNumber?.replace(/[\s-]/g, '');
  if (phoneNumber) await BackendApis.sendSms(phoneNumber, messageFor(cancelled));
}

/** Returns the order's status, or `undefined` if it is unknown. */
async function applyCancellationOutcome(
  outcome: FastCancellationResponse | 'not done',
  cancellation: FastCancellation,
) {
  if (outcome === 'not done' || !outcome.isThrough) {
    const status = await refetchOrderStatus(cancellation.orderId);
    if (status && isAwaitingApproval(status)) applyCancellationEffects(cancellation, status);
    return status;
  }
  applyCancellation(cancellation);
  return cancellation.status;
}

export const pendingFastCancellations = createPendingOperations<
  FastCancellation,
  FastCancellationResponse
>({
  name: 'fastCancellation',
  subjectOf: ({ orderId }) => orderId,
  fetchOutcome: fetchCancellationOutcome,
  async notify(outcome, cancellation) {
    const isAccepted =
      outcome && isCancelOrRefundStatus(await applyCancellationOutcome(outcome, cancellation));
    showLateClaimOutcome(cancellationSubject, cancellation.title, isAccepted);
  },
});

export const showTooLateToCancel = () =>
  alert(
    '바로도착 상품 주문 취소 안내',
    '바로도착 상품은 발송이 시작된 이후 취소가 불가능합니다.\n수령 후 반품처리 진행 부탁 드립니다.',
  );

const request = deduplicate(
  async (cancellation: FastCancellation): Promise<boolean | undefined> => {
    const outcome = await pendingFastCancellations.request(cancellation, () =>
      cancel(cancellation),
    );
    if (!outcome || outcome === 'not done') {
      showClaimUnconfirmed(cancellationSubject);
      return undefined;
    }
    const status = await applyCancellationOutcome(outcome, cancellation);
    if (['shipping', 'arrived', 'reviewed'].includes(status ?? '')) {
      showTooLateToCancel();
      return undefined;
    }
    if (!isCancelOrRefundStatus(status)) return false;
    if (notifyIfAwaitingSeller(status)) return true;
    alert(
      '주문 취소 완료',
      '주문 취소가 정상적으로 처리되었습니다.\n[취소반품]탭에서 내역을 확인하실 수 있습니다.',
    );
    return true;
  },
);

/**
 * Cancels the order without the seller's approval, because fast deliveries leave no time to wait. Returns `undefined`
 * if it is too late to cancel or the outcome is unknown. In both cases, a dialog has informed the user.
 */
export function cancelFastArrival(order: Order, info: CancelInfo): Promise<boolean | undefined> {
  const { _id, itemInfo, totalPrice = 0, shippingFee = 0 } = order;
  return request({
    orderId: _id!,
    title: itemInfo.itemTitle,
    sellerId: itemInfo.sellerId!,
    info,
    status: order.status === 'shipping' ? 'canceled-shipping' : 'canceled-pre-shipping',
    ...getCancellationEffects(order),
    costs: [
      totalPrice,
      shippingFee,
      itemInfo.shippingInfo?.returnFee ?? 0,
      Math.floor(calculateRefund(order, info.cancelReason).fee),
    ],
  });
}
