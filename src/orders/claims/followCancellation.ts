import { entryOf } from '../../navigation/entry';
import { BackendApis } from '../../net/BackendApis';
import { isGiven } from '../../net/given';
import { createChange } from '../../net/lostAnswers';
import type { Order, OrderStatus } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { changeOrder, readOrder } from '../../stores/order/changedOrders';
import { isClaimed } from '../../stores/order/orderStage';
import { UserStore } from '../../stores/UserStore';
import { timeOf } from '../../text/inKorea';
import { leaveTrial, trialOf } from './trials';

/** What a cancellation undoes besides the order. It is kept with the request: the seller may consent days later. */
interface Undone {
  payedAt?: string;
  /** A seller's coupon that came with the order and goes with it. */
  couponId?: string;
  /** The coupon with which it was paid. */
  usedCouponId?: string;
  itemId?: string;
  trial?: ReturnType<typeof trialOf>;
  isHarvest?: boolean;
}

export interface Cancelled extends Undone {
  orderId: string;
}

/** A crop that was grown in the farming game. */
export const wasGrown = ({ itemInfo }: Order) =>
  Boolean(entryOf(itemInfo.enteringComponent).harvest || itemInfo.characteristicItem?.isGrovioItem);

export function undoneWith(order: Order): Undone {
  const trial = trialOf(order);
  return {
    payedAt: order.payedAt,
    couponId: trial ? undefined : order.permanentMarks?.bySellerCouponId,
    usedCouponId: order.selectedCouponInfo?._id,
    itemId: order.itemInfo.itemId,
    trial,
    isHarvest: wasGrown(order) || undefined,
  };
}

/** Only the latest game can come back, and another one may have begun since the harvest. */
async function returnCrop(orderId: string) {
  const fieldsProjected = JSON.stringify({ _id: 1, userId: 1, orderId: 1 });
  const { data: game } = (await BackendApis.getSpecificLatestGrovioInfo({ fieldsProjected })) ?? {};
  if (game?._id && game.orderId === orderId) {
    const userId = game.userId ?? UserStore.userInfo._id;
    if (isGiven(await BackendApis.grovioReHarvest(userId, game._id))) return;
    // It may be back all the same: nobody has answered, or has refused what was sent again below the shop.
    const growing = await BackendApis.getSpecificOngoingGrovioInfo({ fieldsProjected });
    if (growing?.data?._id === game._id) return;
  }
  alert(
    '농작물이 그로비오로 돌아가지 못했어요',
    '그로비오에서 확인해주세요. 새 농작물을 심지 않으셨다면 내 정보 > 고객문의로 알려주세요.',
  );
}

/** What the buyer has spent for something else stays spent. */
async function withdrawCoupon({ orderId, couponId }: Cancelled) {
  if (!couponId) return;
  const answer = await BackendApis.getCouponInfoByOrderId(orderId);
  if (!answer?.data?.usedAt) await UserStore.dropCoupon(couponId, BackendApis.deleteCoupon);
}

async function settle(cancelled: Cancelled) {
  const { orderId, payedAt = '', usedCouponId, isHarvest } = cancelled;
  const { envelopeMissionId, startedAt } = UserStore.userInfo.envelopeMissionInfo ?? {};
  if (envelopeMissionId && timeOf(payedAt) > timeOf(startedAt))
    UserStore.cancelEnvelopeMissionPoint(orderId);
  if (isHarvest) returnCrop(orderId);
  await withdrawCoupon(cancelled);
  await Promise.all([
    usedCouponId ? UserStore.takeBackCoupon(usedCouponId) : UserStore.loadUserCoupons(),
    UserStore.loadAccumulatedPoints(),
  ]);
}

const isThrough = (status?: OrderStatus) => Boolean(status?.startsWith('canceled'));

/** Cancellations about which a seller decides. */
export const sellersDecisions = createChange<Cancelled, OrderStatus>({
  name: 'sellersDecision',
  async ask({ orderId }) {
    const [order] = (await readOrder(orderId)) ?? [];
    const status = order?.status;
    // Until then the buyer may take it back and cancel again, and this answer be older than that.
    if (order && isThrough(status)) {
      changeOrder(orderId, order);
      return status;
    }
    return status && !isClaimed(status) ? 'not done' : undefined;
  },
  tell: (outcome, cancelled) => {
    if (outcome && outcome !== 'not done') settle(cancelled);
  },
});

/**
 * With a cancelled order goes what it had earned, and what it had cost besides money comes back. As long as the seller
 * decides, the buyer may keep the order, and with it all of that: only the place in a trial is free at once.
 */
export async function followCancellation(
  { orderId, payedAt, couponId, usedCouponId, itemId, trial, isHarvest }: Cancelled,
  status: OrderStatus,
) {
  const hasLeft = status === 'canceling-shipping' || status === 'canceled-shipping';
  if (trial && itemId && !hasLeft) leaveTrial(trial, orderId, itemId);
  const cancelled = { orderId, payedAt, couponId, usedCouponId, isHarvest };
  const outcome = isThrough(status)
    ? status
    : await sellersDecisions.request(cancelled, async () => undefined);
  if (outcome && outcome !== 'not done') await settle(cancelled);
}
