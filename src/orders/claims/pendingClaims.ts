/*
 * Sends a buyer's cancellation or return and carries the answer into the order lists, the mission
 * and the coupon. `sendClaim` goes through `pendingClaims`, which uses `fetchClaimOutcome` to read
 * the result from the order itself if the response doesn't tell. A result in time is handled by
 * `sendClaim`, a late one by `notify`, and both use `applyClaimResponse`. The return is also
 * reported to the claims service, whether or not the backend accepts it.
 */
import { BackendApis } from '../../net/BackendApis';
import type { CancelInfo, CancellationResult } from '../../net/endpoints/claims';
import { deduplicate } from '../../net/idempotencyKeys';
import { createPendingOperations, type Outcome } from '../../net/pendingOperations';
import type { Order, OrderStatus } from '../../net/records/Order';
import type { PickedImage } from '../../net/records/PickedImage';
import type { ServiceResponse } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { refetchUserOrdersList } from '../../stores/order/allOrders';
import { calculateRefund } from '../../stores/order/calculateRefund';
import { hasArrived, isCancelOrRefundStatus } from '../../stores/order/orderStage';
import { fetchOrder, refetchOrder, updateOrderInLists } from '../../stores/order/orderUpdates';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { won } from '../../text/won';
import { uploadPhotos } from '../../ui/inputs/uploadPhotos';
import { applyCancellationEffects, type CanceledOrder } from './applyCancellationEffects';
import { getOrderIfRefundChanged } from './getOrderIfRefundChanged';

/** A request to cancel or return a paid order. */
export interface Claim extends CanceledOrder {
  /**
   * Names the order in a late dialog, when the user may long have moved on to something else.
   */
  title: string;
  /** Must not contain the time of the request, or `sendClaim` can't recognize duplicates. */
  info: CancelInfo;
  /** New status of the order, if the backend returns none. */
  status: OrderStatus;
  /** Only for returns. */
  parcel?: { itemId: string; reasonId?: string | number; photos: readonly PickedImage[] };
}

type ClaimResponse = ServiceResponse<CancellationResult>;

/** Returns the order's status if the backend refuses a cancellation because the parcel has arrived. */
export const getArrivedStatus = ({ status, data }: ClaimResponse) =>
  status === 2001 && hasArrived(data?.checkedStatus) ? data?.checkedStatus : undefined;
export const alreadyDeliveredText =
  '해당 상품은 이미 배송이 완료되었어요. 내 정보 > 배송완료 탭의 교환 및 환불 신청으로 다시 신청해주세요.';

/**
 * The parcel decides which of the two times is set. `isSameClaim` relies on this to know which
 * time of the order to compare.
 */
const createClaimInfo = ({ info, parcel }: Claim): CancelInfo => ({
  ...info,
  [parcel ? 'refundRequestedAt' : 'cancelRequestedAt']: new Date().toISOString(),
});

/**
 * Does nothing for cancellations. The request isn't awaited, so it can't delay the claim.
 */
function submitRefundRequest({ orderId, info, parcel }: Claim) {
  if (!parcel) return;
  BackendApis.createRefundRequest({
    userId: UserStore.userInfo._id,
    itemId: parcel.itemId,
    orderId,
    reasonId: parcel.reasonId,
    description: info.subRefundReason ?? '',
    photoUris: parcel.photos.map(({ sourceUri }) => sourceUri),
  });
}

/** Returns whether the claim was accepted. */
function applyClaimResponse(response: ClaimResponse, claim: Claim): boolean {
  const { status, data = {} } = response;
  const { orderId, parcel } = claim;
  // For a lost response, `data.changedStatus` is the status found on the order, which may be
  // further along than `claim.status`.
  const changedStatus = data.changedStatus ?? claim.status;
  const shipping = data.shippingInfo && { shippingInfo: data.shippingInfo };
  // A refusal can still bring news. For example, status 2001 with `checkedStatus` `arrived` moves
  // the order to `arrived` in the lists, but the claim itself counts as not accepted.
  if (status !== 2000) {
    const arrivedStatus = getArrivedStatus(response);
    if (arrivedStatus) updateOrderInLists(orderId, { status: arrivedStatus, ...shipping });
    const changedOrder = getOrderIfRefundChanged(response);
    if (changedOrder) updateOrderInLists(orderId, changedOrder);
    return false;
  }
  const info = createClaimInfo(claim) as Order['cancelInfo'] & Order['refundInfo'];
  // Returns end here, so the mission penalty and the cancellation effects below apply only to
  // cancellations.
  if (parcel) {
    updateOrderInLists(orderId, { status: changedStatus, refundInfo: info });
    if (parcel.photos.length) uploadPhotos('return', orderId, parcel.photos);
    return true;
  }
  // `canceled-pre-shipping` is final, so the approval gets the same time as the request.
  // `canceling-pre-shipping` doesn't match and gets no approval time, because the seller has yet
  // to decide.
  const isCanceled = changedStatus.startsWith('canceled');
  updateOrderInLists(orderId, {
    status: changedStatus,
    cancelInfo: { ...info, ...(isCanceled && { cancelApprovedAt: info?.cancelRequestedAt }) },
    ...shipping,
  });
  UserStore.recordUserEnvelopeMissionPenalty(data.envelopeMissionPenalty);
  applyCancellationEffects(claim, changedStatus);
  return true;
}

/** Fetches the order to find out whether the backend has accepted the claim. */
export async function fetchClaimOutcome({
  orderId,
  payedAt,
}: Pick<Claim, 'orderId' | 'payedAt'>): Promise<Outcome<ClaimResponse>> {
  const [order] = (await fetchOrder(orderId, payedAt)) ?? [];
  const changedStatus = order?.status;
  // No status means that the lookup told nothing, which must stay distinct from `not done`: that
  // would tell the user that the claim had failed.
  if (!changedStatus) return undefined;
  return isCancelOrRefundStatus(changedStatus) || changedStatus === 'exchanged'
    ? { status: 2000, data: { changedStatus } }
    : 'not done';
}

/**
 * The subjects include their Korean particle (가 or 이), which depends on the noun, because the
 * dialogs continue the sentence right after them.
 */
export const cancellationSubject = '주문 취소가';
const getSubject = ({ parcel }: Claim) => (parcel ? '반품 신청이' : cancellationSubject);

export const showClaimUnconfirmed = (subject: string) =>
  alert(
    `${subject} 접수되었는지 확인하지 못했어요`,
    '확인되는 대로 알려드릴게요. 다시 신청하지 않으셔도 돼요.',
    [{ text: '닫기' }],
  );

/** `isAccepted` is `undefined` if the outcome is unknown. */
export function showLateClaimOutcome(subject: string, title: string, isAccepted?: boolean) {
  // Only an unknown outcome needs fresh lists, since the dialog sends the user there to check the
  // order.
  if (isAccepted === undefined) refetchUserOrdersList(true);
  const state = isAccepted ? '접수되었어요' : '접수되지 않았어요';
  alert(
    `${subject} ${isAccepted === undefined ? '접수되었는지 확인하지 못했어요' : state}`,
    `${title}\n내 정보 > 주문/배송에서 주문 상태를 확인해주세요.`,
  );
}

export const pendingClaims = createPendingOperations<Claim, ClaimResponse>({
  name: 'claim',
  // Claims are told apart by order, so one with an unknown outcome doesn't hold up the claim for
  // another order.
  subjectOf: ({ orderId }) => orderId,
  fetchOutcome: fetchClaimOutcome,
  notify(outcome, claim) {
    submitRefundRequest(claim);
    // Keeps three results apart: `undefined` if the outcome is unknown, `false` if the claim was
    // refused or not done, and `true` if it was accepted.
    const isAccepted = outcome && outcome !== 'not done' && applyClaimResponse(outcome, claim);
    showLateClaimOutcome(getSubject(claim), claim.title, isAccepted);
  },
});

/** Two claims are the same if they were requested at the same time. */
export const isSameClaim = (
  { cancelInfo, refundInfo }: Order,
  { cancelRequestedAt, refundRequestedAt }: CancelInfo,
) =>
  toEpochMs(refundRequestedAt ? refundInfo?.refundRequestedAt : cancelInfo?.cancelRequestedAt) ===
  toEpochMs(refundRequestedAt ?? cancelRequestedAt);

/** Shows a dialog and returns `true` if another device has requested a different refund. */
function showConflictingClaim(order: Order, { info }: Claim): boolean {
  // If the order already pays back 10,000 and this claim asks for 7000, the dialog names the
  // 10,000. A claim without an amount can't conflict.
  const { refund } = calculateRefund(order);
  if (info.refundAmount === undefined || refund === info.refundAmount) return false;
  alert('이미 신청하신 주문이에요', `먼저 접수된 신청대로 ${won(refund)}을 돌려받아요.`);
  return true;
}

/** Sends a claim. Returns `undefined` if a dialog has already informed the user. */
export const sendClaim = deduplicate(async (claim: Claim): Promise<ClaimResponse | undefined> => {
  // The time is fixed once, before sending, because `isSameClaim` later looks for exactly this
  // time on the order.
  const info = createClaimInfo(claim);
  const outcome = await pendingClaims.request(claim, () =>
    BackendApis.cancelOrder(claim.orderId, info),
  );
  // Without an outcome, the report is left to `notify`. Reporting here as well would send the
  // return twice.
  if (outcome) submitRefundRequest(claim);
  if (outcome && outcome !== 'not done') {
    const isAccepted = applyClaimResponse(outcome, claim);
    // These answers already explain themselves. After any other refusal, the order is fetched
    // again, as it may have been canceled or returned already.
    const isSettled = isAccepted || outcome.status === 2001 || getOrderIfRefundChanged(outcome);
    const order = isSettled ? undefined : await refetchOrder(claim.orderId, outcome);
    const changedStatus = order?.status;
    if (order && isCancelOrRefundStatus(changedStatus)) {
      const acceptedResponse: ClaimResponse = { status: 2000, data: { changedStatus } };
      // The backend refuses a claim that it has already accepted.
      if (isSameClaim(order, info)) applyClaimResponse(acceptedResponse, claim);
      else if (showConflictingClaim(order, claim)) return undefined;
      return acceptedResponse;
    }
    // Keeps the refusal but adds the status, so the caller can see that the order was exchanged.
    return changedStatus === 'exchanged'
      ? { ...outcome, data: { checkedStatus: changedStatus } }
      : outcome;
  }
  showClaimUnconfirmed(getSubject(claim));
  return undefined;
});
