import { BackendApis } from '../net/BackendApis';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';

const invited = 2000;

async function repriceItem(index: number, takesInvitation: boolean) {
  const { itemInfo } = OrderStore.currentUserOrdersList[index]!;
  const answer = await BackendApis.getLinkReceivedInfo(itemInfo.itemId);
  const isInvited = answer?.status === invited;
  if (isInvited && !takesInvitation) return;
  if (isInvited) {
    const { paramsInfo, orderId } = answer.data ?? {};
    const invitorId = paramsInfo?.zumivoInvitorId || paramsInfo?.invitorId;
    OrderStore.setItemInfoByIndex(
      {
        ...itemInfo,
        invitorId: invitorId === undefined ? undefined : String(invitorId),
        invitedOrderId: orderId,
        impressionId: ItemStore.impressionId,
      },
      index,
    );
  }
  OrderStore.setItemIsInitialTeamDealLinkInvited(isInvited, index);
  OrderStore.setItemTotalPriceByIndex(OrderStore.itemTotalPriceByIndex(index), index);
}

/**
 * The first purchase by a friend's link costs less. Whether the user came by one is known of the member, not of the
 * guest who filled the cart: every entry gets its price anew. `takesInvitation` also adds the friend's discount where
 * the guest had none.
 */
export const repriceInvitedItems = (takesInvitation: boolean) =>
  Promise.all(
    OrderStore.currentUserOrdersList.map((_entry, index) => repriceItem(index, takesInvitation)),
  );
