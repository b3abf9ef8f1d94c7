import { BackendApis } from '../../net/BackendApis';
import type { CancelInfo, Cancellation } from '../../net/endpoints/claims';
import {
  createChange,
  joined,
  type Outcome,
  type RequestId,
  sendOnce,
} from '../../net/lostAnswers';
import type { Order, OrderStatus } from '../../net/records/Order';
import type { PickedImage } from '../../net/records/PickedImage';
import type { Answer } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { changeOrder, latestOf, readOrder } from '../../stores/order/changedOrders';
import { renewUserOrdersList } from '../../stores/order/orderLists';
import { hasArrived, isClaimed } from '../../stores/order/orderStage';
import { refundOf } from '../../stores/order/refundOf';
import { UserStore } from '../../stores/UserStore';
import { timeOf } from '../../text/inKorea';
import { won } from '../../text/won';
import { sendPhotos } from '../../ui/sendPhotos';
import { type Cancelled, followCancellation } from './followCancellation';
import { orderWithOtherRefund } from './orderWithOtherRefund';

/** What a buyer asks of a paid order: to cancel it, or to take it back. */
export interface Claim extends Cancelled {
  title: string;
  /** Without the time, which would make another claim of the second press. */
  info: CancelInfo;
  /** What the order is from then on, unless the backend says otherwise. */
  status: OrderStatus;
  /** Of a return alone. */
  parcel?: { itemId: string; reasonId?: string | number; photos: readonly PickedImage[] };
}

type ClaimAnswer = Answer<Cancellation>;

/** What the order is instead, if the parcel has arrived before it could be cancelled. */
export const arrivedStatusIn = ({ status, data }: ClaimAnswer) =>
  status === 2001 && hasArrived(data?.checkedStatus) ? data?.checkedStatus : undefined;
export const arrivedText =
  '해당 상품은 이미 배송이 완료되었어요. 내 정보 > 배송완료 탭의 교환 및 환불 신청으로 다시 신청해주세요.';

const infoOf = ({ info, parcel }: Claim): CancelInfo => ({
  ...info,
  [parcel ? 'refundRequestedAt' : 'cancelRequestedAt']: new Date().toISOString(),
});

/** The claims desk hears why a parcel is to go back once the shop has answered, also when that has refused it. */
function fileReturn({ orderId, info, parcel }: Claim) {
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

/** Brings the stores up to date, and does what else follows. Answers whether the claim was taken. */
function noteAnswer(answer: ClaimAnswer, claim: Claim): boolean {
  const { status, data = {} } = answer;
  const { orderId, parcel } = claim;
  const changedStatus = data.changedStatus ?? claim.status;
  const shipping = data.shippingInfo && { shippingInfo: data.shippingInfo };
  if (status !== 2000) {
    const arrivedStatus = arrivedStatusIn(answer);
    if (arrivedStatus) changeOrder(orderId, { status: arrivedStatus, ...shipping });
    const changed = orderWithOtherRefund(answer);
    if (changed) changeOrder(orderId, changed);
    return false;
  }
  const info = infoOf(claim) as Order['cancelInfo'] & Order['refundInfo'];
  if (parcel) {
    changeOrder(orderId, { status: changedStatus, refundInfo: info });
    if (parcel.photos.length) sendPhotos('return', orderId, parcel.photos);
    return true;
  }
  const isDone = changedStatus.startsWith('canceled');
  changeOrder(orderId, {
    status: changedStatus,
    cancelInfo: { ...info, ...(isDone && { cancelApprovedAt: info?.cancelRequestedAt }) },
    ...shipping,
  });
  UserStore.recordUserEnvelopeMissionPenalty(data.envelopeMissionPenalty);
  followCancellation(claim, changedStatus);
  return true;
}

/**
 * The order says whether a claim has arrived, and still counts. No list that was asked for earlier will do: only now it may
 * be there.
 */
export async function askForClaim({
  orderId,
}: Pick<Claim, 'orderId'>): Promise<Outcome<ClaimAnswer>> {
  const [order] = (await readOrder(orderId)) ?? [];
  const changedStatus = order?.status;
  if (!changedStatus) return undefined;
  return isClaimed(changedStatus) || changedStatus === 'exchanged'
    ? { status: 2000, data: { changedStatus } }
    : 'not done';
}

export const cancellation = '주문 취소가';
const subjectOf = ({ parcel }: Claim) => (parcel ? '반품 신청이' : cancellation);

export const tellUnknownClaim = (subject: string) =>
  alert(
    `${subject} 접수되었는지 확인하지 못했어요`,
    '확인되는 대로 알려드릴게요. 다시 신청하지 않으셔도 돼요.',
    [{ text: '닫기' }],
  );

/** Wherever the buyer is by now. Without `isTaken` nobody will ever know. */
export function tellLateClaim(subject: string, title: string, isTaken?: boolean) {
  if (isTaken === undefined) renewUserOrdersList(true);
  const state = isTaken ? '접수되었어요' : '접수되지 않았어요';
  alert(
    `${subject} ${isTaken === undefined ? '접수되었는지 확인하지 못했어요' : state}`,
    `${title}\n"내 정보" -> "내 주문 현황" 에서 주문 상태를 확인해주세요.`,
  );
}

export const claimRequests = createChange<Claim, ClaimAnswer>({
  name: 'claim',
  ask: askForClaim,
  tell(outcome, claim) {
    fileReturn(claim);
    const isTaken = outcome && outcome !== 'not done' && noteAnswer(outcome, claim);
    tellLateClaim(subjectOf(claim), claim.title, isTaken);
  },
});

/** By its time the order's claim is known as the one that was sent with this. */
export const isOwnClaim = (
  { cancelInfo, refundInfo }: Order,
  { cancelRequestedAt, refundRequestedAt }: CancelInfo,
) =>
  timeOf(refundRequestedAt ? refundInfo?.refundRequestedAt : cancelInfo?.cancelRequestedAt) ===
  timeOf(refundRequestedAt ?? cancelRequestedAt);

/** Another phone was first, and less or more comes back than was read here. */
function tellOtherClaim(order: Order, { info }: Claim): boolean {
  const { refund } = refundOf(order);
  if (info.refundAmount === undefined || refund === info.refundAmount) return false;
  alert('이미 신청하신 주문이에요', `먼저 접수된 신청대로 ${won(refund)}을 돌려받아요.`);
  return true;
}

/**
 * Gives the answer, taken or not. It gives nothing when the buyer has read the outcome already, or that nobody knows it
 * yet.
 */
export const sendClaim = joined(async (claim: Claim): Promise<ClaimAnswer | undefined> => {
  const info = infoOf(claim);
  const send = (_claim: Claim, id: RequestId) => BackendApis.cancelOrder(claim.orderId, info, id);
  const outcome = await claimRequests.request(claim, () => sendOnce(send, claim));
  if (outcome) fileReturn(claim);
  if (outcome && outcome !== 'not done') {
    const isTaken = noteAnswer(outcome, claim);
    const isSettled = isTaken || outcome.status === 2001 || orderWithOtherRefund(outcome);
    const order = isSettled ? undefined : await latestOf(claim.orderId);
    const changedStatus = order?.status;
    if (order && isClaimed(changedStatus)) {
      const taken: ClaimAnswer = { status: 2000, data: { changedStatus } };
      // Sent again below the shop, as its connection broke, it was refused for what it had done itself.
      if (isOwnClaim(order, info)) noteAnswer(taken, claim);
      else if (tellOtherClaim(order, claim)) return undefined;
      return taken;
    }
    return changedStatus === 'exchanged'
      ? { ...outcome, data: { checkedStatus: changedStatus } }
      : outcome;
  }
  tellUnknownClaim(subjectOf(claim));
  return undefined;
});
