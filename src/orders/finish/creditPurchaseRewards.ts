/*
 * Sends the reward marks for a group of paid orders and credits the envelope mission once per
 * order.
 */
import { BackendApis } from '../../net/BackendApis';
import type { Order } from '../../net/records/Order';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';

async function creditEnvelope(orderId: string) {
  const amount = UserStore.unitEnvelopeMissionIncrementAmount;
  // The order ID in the reason ties the credit to a single order.
  const { success } = await UserStore.updateUserEnvelopeMission(amount, `order-item:${orderId}`);
  if (!success)
    alert('용돈미션 적립 실패', '용돈미션 적립 받는데 실패했어요. 잠시 후에 다시 시도해주세요.');
}

function markRewards(paidOrders: readonly Order[]) {
  const items = paidOrders.map(({ itemInfo }) => itemInfo);
  // One request is enough, however many items match.
  if (items.some(({ characteristicItem }) => characteristicItem?.isZeroWonStoreItem))
    BackendApis.setIsReceivedMark();
  if (
    items.some(
      ({ characteristicItem, enteringComponent = '' }) =>
        characteristicItem?.isGrovioItem && /^grovio-.*by-watering-info$/.test(enteringComponent),
    )
  )
    BackendApis.setSuccessWateringRewardReceived();
}

export function creditPurchaseRewards(paidOrders: readonly Order[]) {
  markRewards(paidOrders);
  // Not awaited, so the credits run side by side and the caller doesn't wait for them.
  for (const { _id } of paidOrders) creditEnvelope(_id!);
}
