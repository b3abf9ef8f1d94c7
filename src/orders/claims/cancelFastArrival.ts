import { BackendApis } from '../../net/BackendApis';
import type { CancelInfo } from '../../net/endpoints/claims';
import {
  createChange,
  joined,
  type Outcome,
  type RequestId,
  sendOnce,
} from '../../net/lostAnswers';
import type { Order, OrderStatus } from '../../net/records/Order';
import type { Answer } from '../../net/service';
import { alert } from '../../platform/dialogs';
import { changeOrder, latestOf, latestStatusOf } from '../../stores/order/changedOrders';
import { isClaimed } from '../../stores/order/orderStage';
import { refundOf } from '../../stores/order/refundOf';
import { UserStore } from '../../stores/UserStore';
import {
  askForClaim,
  cancellation,
  isOwnClaim,
  tellLateClaim,
  tellUnknownClaim,
} from './claimRequests';
import { type Cancelled, followCancellation, undoneWith } from './followCancellation';
import { tellSellerDecides } from './tellSellerDecides';

interface FastCancellation extends Cancelled {
  title: string;
  sellerId: string;
  info: CancelInfo;
  /** What the order is from then on. */
  status: OrderStatus;
  costs: [totalPrice: number, shippingFee: number, returnFee: number, totalReturnFee: number];
}

const messageFor = ({ orderId, title }: FastCancellation) =>
  `안녕하세요. 성장 파트너 주미보입니다.\n\n고객님께서 출고지시 된 바로도착 상품의 주문을 취소하셨습니다.\n\n취소가능 기한 내 상품으로, 정상 취소처리 되었으며 판매자 페이지에서 상세 취소 내역 확인해주시기 바랍니다.\n\n[상품명]\n${title}\n\n[주문아이디]\n${orderId}\n\n감사합니다.`;

const withTime = (info: CancelInfo) => ({ ...info, cancelRequestedAt: new Date().toISOString() });

function begin(orderId: string, info: ReturnType<typeof withTime>, id: RequestId) {
  const { cancelReason = '', cancelRequestedAt, ...more } = info;
  return BackendApis.initiateCancelOrderForFastArrival(
    UserStore.userInfo._id,
    orderId,
    {
      cancelReasonForFastArrival: cancelReason,
      cancelRequestedAt,
      cancelDetailedReasonForFastArrival: more.cancelDetailedReason,
      refundSolutionForFastArrival: more.refundSolution,
      refundMethodForFastArrival: more.refundMethod,
    },
    id,
  );
}

type FastAnswer = Answer & { isThrough: boolean };

const isHalfway = (status = '') => status.startsWith('canceling');

async function askWhetherThrough(asked: FastCancellation): Promise<Outcome<FastAnswer>> {
  const outcome = await askForClaim(asked);
  if (!outcome || outcome === 'not done') return outcome;
  // The consent may still be on its way.
  return isHalfway(outcome.data?.changedStatus) ? 'not done' : { ...outcome, isThrough: true };
}

/** Asks for the cancellation, and consents to it in the seller's place. One without the other leaves the order halfway. */
async function cancel(asked: FastCancellation): Promise<Outcome<FastAnswer>> {
  const { orderId, costs, sellerId } = asked;
  const info = withTime(asked.info);
  const start = await sendOnce(
    (_asked: FastCancellation, id: RequestId) => begin(orderId, info, id),
    asked,
  );
  if (start?.status !== 2000) {
    const order = await latestOf(orderId);
    const isBegun = order && isHalfway(order.status);
    // Sent again below the shop, it is refused for what it has done itself, and so is the consent.
    if (!isBegun || (start && !isOwnClaim(order, info)))
      return start && { ...start, isThrough: false };
  }
  const consent = await BackendApis.approveOrderCancel(orderId, ...costs, sellerId);
  if (!consent) return undefined;
  const isThrough = consent.status === 200 || (await latestStatusOf(orderId)) === asked.status;
  return { ...consent, isThrough };
}

async function noteCancelled(cancelled: FastCancellation) {
  const { orderId, sellerId, status, info } = cancelled;
  changeOrder(orderId, { status, cancelInfo: withTime(info) });
  followCancellation(cancelled, status);
  const seller = await BackendApis.getSellerInfo(sellerId);
  const phoneNumber = seller?.data?.phoneNumber?.replace(/[\s-]/g, '');
  if (phoneNumber) await BackendApis.sendSms(phoneNumber, messageFor(cancelled));
}

/** Gives what the order is from now on. Without the consent in the seller's place, the seller is asked. */
async function noteAnswer(outcome: FastAnswer | 'not done', asked: FastCancellation) {
  if (outcome === 'not done' || !outcome.isThrough) {
    const status = await latestStatusOf(asked.orderId);
    if (status && isHalfway(status)) followCancellation(asked, status);
    return status;
  }
  noteCancelled(asked);
  return asked.status;
}

export const fastCancellations = createChange<FastCancellation, FastAnswer>({
  name: 'fastCancellation',
  ask: askWhetherThrough,
  async tell(outcome, asked) {
    const isTaken = outcome && isClaimed(await noteAnswer(outcome, asked));
    tellLateClaim(cancellation, asked.title, isTaken);
  },
});

export const tellTooLate = () =>
  alert(
    '바로도착 상품 주문 취소 안내',
    '바로도착 상품은 발송이 시작된 이후 취소가 불가능합니다.\n수령 후 반품처리 진행 부탁 드립니다.',
  );

const request = joined(async (asked: FastCancellation): Promise<boolean | undefined> => {
  const outcome = await fastCancellations.request(asked, () => cancel(asked));
  if (!outcome || outcome === 'not done') {
    tellUnknownClaim(cancellation);
    return undefined;
  }
  const status = await noteAnswer(outcome, asked);
  if (['shipping', 'arrived', 'reviewed'].includes(status ?? '')) {
    tellTooLate();
    return undefined;
  }
  if (!isClaimed(status)) return false;
  if (tellSellerDecides(status)) return true;
  alert(
    '주문 취소 완료',
    '주문 취소가 정상적으로 처리되었습니다.\n[취소반품]탭에서 내역을 확인하실 수 있습니다.',
  );
  return true;
});

/**
 * A parcel that arrives within hours can't wait for the seller's consent: the cancellation counts at once, and the seller
 * is told. Answers whether it was taken, and nothing when the buyer has read more than that.
 */
export function cancelFastArrival(order: Order, info: CancelInfo): Promise<boolean | undefined> {
  const { _id, itemInfo, totalPrice = 0, shippingFee = 0 } = order;
  return request({
    orderId: _id!,
    title: itemInfo.itemTitle,
    sellerId: itemInfo.sellerId!,
    info,
    status: order.status === 'shipping' ? 'canceled-shipping' : 'canceled-pre-shipping',
    ...undoneWith(order),
    costs: [
      totalPrice,
      shippingFee,
      itemInfo.shippingInfo?.returnFee ?? 0,
      Math.floor(refundOf(order, info.cancelReason).fee),
    ],
  });
}
