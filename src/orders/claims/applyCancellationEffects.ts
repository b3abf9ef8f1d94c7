import { entryPointOf } from '../../navigation/entryPoint';
import { BackendApis } from '../../net/BackendApis';
import { createPendingOperations } from '../../net/pendingOperations';
import type { Order, OrderStatus } from '../../net/records/Order';
import { isSuccess } from '../../net/unwrap';
import { alert } from '../../platform/dialogs';
import { isCancelOrRefundStatus } from '../../stores/order/orderStage';
import { fetchOrder, updateOrderInLists } from '../../stores/order/orderUpdates';
import { pollForChange } from '../../stores/sync/pollForChange';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { getTrialType, leaveTrial } from './trials';

/**
 * The data for reverting an order's side effects. Persisted, because the seller may approve the cancellation days
 * later.
 */
interface CancellationEffects {
  payedAt?: string;
  /** The seller's coupon that the user received for this order. */
  couponId?: string;
  /** The coupon that the user applied to this order. */
  usedCouponId?: string;
  itemId?: string;
  trial?: ReturnType<typeof getTrialType>;
  isHarvest?: boolean;
}

export interface CanceledOrder extends CancellationEffects {
  orderId: string;
}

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

async function returnCrop(orderId: string) {
  const fieldsProjected = JSON.stringify({ _id: 1, userId: 1, orderId: 1 });
  // Polls, because a lagging replica may return outdated data.
  const latest = await pollForChange(
    () => BackendApis.getSpecificLatestGrovioInfo({ fieldsProjected }),
    ({ data }) => data?.orderId === orderId,
  );
  const game = latest?.data;
  if (game?._id && game.orderId === orderId) {
    const userId = game.userId ?? UserStore.userInfo._id;
    if (isSuccess(await BackendApis.grovioReHarvest(userId, game._id))) return;
    // The request may have succeeded even if the response was lost.
    const growing = await pollForChange(
      () => BackendApis.getSpecificOngoingGrovioInfo({ fieldsProjected }),
      ({ data }) => data?._id === game._id,
    );
    if (growing?.data?._id === game._id) return;
  }
  alert(
    '농작물이 그로비오로 돌아가지 못했어요',
    '그로비오에서 확인해주세요. 새 농작물을 심지 않으셨다면 내 정보 > 고객문의로 알려주세요.',
  );
}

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
    usedCouponId ? UserStore.loadRestoredCoupon(usedCouponId) : UserStore.loadUserCoupons(),
    UserStore.loadAccumulatedPoints(),
  ]);
}

const isCancellationDone = (status?: OrderStatus) => Boolean(status?.startsWith('canceled'));

export const pendingSellerApprovals = createPendingOperations<CanceledOrder, OrderStatus>({
  name: 'sellersDecision',
  subjectOf: ({ orderId }) => orderId,
  async fetchOutcome({ orderId, payedAt }) {
    const [order] = (await fetchOrder(orderId, payedAt)) ?? [];
    const status = order?.status;
    // Updates the lists only if the order is canceled. Any other status may be stale.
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

/** Reverts rewards and coupons when the cancellation is final. The seller may approve the cancellation days later. */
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
