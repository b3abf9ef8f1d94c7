import { waitForPurchaseEnd } from '../links/waitForPurchaseEnd';
import { BackendApis } from '../net/BackendApis';
import { noResponse, orElse } from '../net/service';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { hasEverPurchased } from '../stores/order/purchaseEligibility';
import { ifSameSession } from '../stores/sync/ifSameSession';

type LinkInfoResponse = NonNullable<Awaited<ReturnType<typeof BackendApis.getLinkReceivedInfo>>>;

const invitedStatus = 2000;

function updateCartItemInviteDiscount(
  index: number,
  { status, data }: LinkInfoResponse,
  addsDiscount: boolean,
) {
  const isInvited = status === invitedStatus && !hasEverPurchased();
  if (isInvited && !addsDiscount) return;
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

async function updateProductInviteDiscount(itemId: string, addsDiscount: boolean) {
  const response = await ifSameSession(orElse(BackendApis.getLinkReceivedInfo(itemId), noResponse));
  if (!response) return;
  // Prices must not change while the user is paying.
  await waitForPurchaseEnd();
  // Compares ids, because the cart may have changed during the request.
  OrderStore.currentUserOrdersList.forEach(({ itemInfo }, index) => {
    if (itemInfo.itemId === itemId) updateCartItemInviteDiscount(index, response, addsDiscount);
  });
}

/** Updates the cart's discounts for invited users. If `addsDiscount` is `false`, only removes discounts. */
export function updateCartInviteDiscounts(addsDiscount: boolean) {
  const itemIds = new Set(OrderStore.currentUserOrdersList.map(({ itemInfo }) => itemInfo.itemId));
  return Promise.all(
    [...itemIds].map((itemId) => updateProductInviteDiscount(itemId, addsDiscount)),
  );
}
