import { endOfPurchase } from '../links/endOfPurchase';
import { BackendApis } from '../net/BackendApis';
import { noAnswer, orElse } from '../net/service';
import { forThisSession } from '../stores/forThisSession';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { hasOrdered } from '../stores/order/buyerFacts';

type Answer = NonNullable<Awaited<ReturnType<typeof BackendApis.getLinkReceivedInfo>>>;

const invited = 2000;

function repriceEntry(index: number, { status, data }: Answer, takesInvitation: boolean) {
  const isInvited = status === invited && !hasOrdered();
  if (isInvited && !takesInvitation) return;
  if (isInvited) {
    const invitorId = data?.paramsInfo?.zumivoInvitorId || data?.paramsInfo?.invitorId;
    OrderStore.setItemInfoByIndex(
      {
        ...OrderStore.currentUserOrdersList[index]!.itemInfo,
        invitorId: invitorId === undefined ? undefined : String(invitorId),
        invitedOrderId: data?.orderId,
        impressionId: ItemStore.impressionId,
      },
      index,
    );
  }
  OrderStore.setItemIsInitialTeamDealLinkInvited(isInvited, index);
  OrderStore.setItemTotalPriceByIndex(OrderStore.itemTotalPriceByIndex(index), index);
}

async function repriceProduct(itemId: string, takesInvitation: boolean) {
  const answer = await forThisSession(orElse(BackendApis.getLinkReceivedInfo(itemId), noAnswer));
  if (!answer) return;
  // Nobody pays another price than the one they have confirmed.
  await endOfPurchase();
  // By now the cart may hold another product in that place.
  OrderStore.currentUserOrdersList.forEach(({ itemInfo }, index) => {
    if (itemInfo.itemId === itemId) repriceEntry(index, answer, takesInvitation);
  });
}

/**
 * The first purchase by a friend's link costs less. Whether the user came by one is known of the member, not of the
 * guest who filled the cart: every entry gets its price anew. `takesInvitation` also adds the friend's discount where
 * the guest had none.
 */
export function repriceInvitedItems(takesInvitation: boolean) {
  const itemIds = new Set(OrderStore.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId));
  return Promise.all([...itemIds].map((itemId) => repriceProduct(itemId, takesInvitation)));
}
