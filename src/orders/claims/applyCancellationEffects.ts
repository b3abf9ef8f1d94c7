import { entryPointOf } from '../../navigation/entryPoint';
import { BackendApis } from '../../net/BackendApis';
import { createPendingOperation } from '../../net/pendingOperations';
import type { Order, OrderStatus } from '../../net/records/Order';
import { isSuccess } from '../../net/unwrap';
import { alert } from '../../platform/dialogs';
import { isCancelOrRefundStatus } from '../../stores/order/orderStage';
import { fetchOrder, updateOrderInLists } from '../../stores/order/orderUpdates';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { getTrialType, leaveTrial } from './trials';

/** What a cancellation undoes besides the order. It is kept with the request: the seller may consent days later. */
interface CancellationEffects {
  payedAt?: string;
  /** A seller's coupon that came with the order and goes with it. */
  couponId?: string;
  /** The coupon with which it was paid. */
  usedCouponId?: string;
  itemId?: string;
  trial?: ReturnType<typeof getTrialType>;
  isHarvest?: boolean;
}

export interface CanceledOrder extends CancellationEffects {
  orderId: string;
}

/** A crop that was grown in the farming game. */
export const isCropOrder = ({ itemInfo }: Order) =>
  Boolean(
    entryPointOf(itemInfo.enteringComponent).harvest || itemInfo.characteristicItem?.isGrovioItem,
  );

export function getCancellationEffects(order: Order): CancellationEffects {
  const trial = getTrialType(order);
  return {
    payedAt: order.payedAt,
    couponId: trial ? undefined : order.permanentMarks?.bySellerCouponId,
    usedCouponId: order.selectedCouponInfo?._id,
    itemId: order.itemInfo.itemId,
    trial,
    isHarvest: isCropOrder(order) || undefined,
  };
}

/** Only the latest game can come back, and another one may have begun since the harvest. */
async function returnCrop(orderId: string) {
  const fieldsProjected = JSON.stringify({ _id: 1, userId: 1, orderId: 1 });
  const { data: game } = (await BackendApis.getSpecificLatestGrovioInfo({ fieldsProjected })) ?? {};
  if (game?._id && game.orderId === orderId) {
    const userId = game.userId ?? UserStore.userInfo._id;
    if (isSuccess(await BackendApis.grovioReHarvest(userId, game._id))) return;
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
async function withdrawCoupon({ orderId, couponId }: CanceledOrder) {
  if (!couponId) return;
  const response = await BackendApis.getCouponInfoByOrderId(orderId);
  if (!response?.data?.usedAt) await UserStore.removeCoupon(couponId, BackendApis.deleteCoupon);
}

async function revertSideEffects(cancelled: CanceledOrder) {
  const { orderId, payedAt = '', usedCouponId, isHarvest } = cancelled;
  const { envelopeMissionId, startedAt } = UserStore.userInfo.envelopeMissionInfo ?? {};
  if (envelopeMissionId && toEpochMs(payedAt) > toEpochMs(startedAt))
    UserStore.cancelEnvelopeMissionPoint(orderId);
  if (isHarvest) returnCrop(orderId);
  await withdrawCoupon(cancelled);
  await Promise.all([
    usedCouponId ? UserStore.restoreCoupon(usedCouponId) : UserStore.loadUserCoupons(),
    UserStore.loadAccumulatedPoints(),
  ]);
}

const isCancellationDone = (status?: OrderStatus) => Boolean(status?.startsWith('canceled'));

/** Cancellations about which a seller decides. */
export const pendingSellerApprovals = createPendingOperation<CanceledOrder, OrderStatus>({
  name: 'sellersDecision',
  subjectOf: ({ orderId }) => orderId,
  async fetchOutcome({ orderId, payedAt }) {
    const [order] = (await fetchOrder(orderId, payedAt)) ?? [];
    const status = order?.status;
    // Until then the buyer may take it back and cancel again, and this answer be older than that.
    if (order && isCancellationDone(status)) {
      updateOrderInLists(orderId, order);
      return status;
    }
    return status && !isCancelOrRefundStatus(status) ? 'not done' : undefined;
  },
  notify: (outcome, cancelled) => {
    if (outcome && outcome !== 'not done') revertSideEffects(cancelled);
  },
});

/**
 * With a cancelled order goes what it had earned, and what it had cost besides money comes back. As long as the seller
 * decides, the buyer may keep the order, and with it all of that: only the place in a trial is free at once.
 */
export async function applyCancellationEffects(
  { orderId, payedAt, couponId, usedCouponId, itemId, trial, isHarvest }: CanceledOrder,
  status: OrderStatus,
) {
  const hasLeft = status === 'canceling-shipping' || status === 'canceled-shipping';
  if (trial && itemId && !hasLeft) leaveTrial(trial, orderId, itemId);
  const cancelled = { orderId, payedAt, couponId, usedCouponId, isHarvest };
  const outcome = isCancellationDone(status)
    ? status
    : await pendingSellerApprovals.request(cancelled, async () => undefined);
  if (outcome && outcome !== 'not done') await revertSideEffects(cancelled);
}
