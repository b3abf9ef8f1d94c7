import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderItemInfo, SelectedOption } from '../../net/records/Order';
import { ItemStore } from '../ItemStore';
import { setDebuggingAlertInfo } from '../item/impressions';
import { createServerDate } from '../serverClock';
import { orderState } from './orderState';

/** Merges fields into the entry at the index; behind the last entry they become a new one. */
export function updateUserOrderByIndex(index: number, fields: Partial<Order>) {
  const cart = orderState.currentUserOrdersList;
  orderState.setCurrentUserOrdersList(
    index < cart.length
      ? cart.map((cartItem, position) =>
          position === index ? { ...cartItem, ...fields } : cartItem,
        )
      : [...cart, fields as Order],
  );
}

/** Puts a product into the entry, together with the journey on which the user found it. */
export function setItemInfoByIndex(itemInfo: OrderItemInfo, index: number) {
  const { journeyBlock, itemPayload } = ItemStore;
  if (!itemInfo.isFrom) setDebuggingAlertInfo(true, 'Order isFrom missing!!!');
  updateUserOrderByIndex(index, {
    itemInfo: { ...itemInfo, journeyBlock, payload: itemPayload || null },
    // Compared with what the backend tells of other phones and of the product.
    createdAt: createServerDate(),
  });
}

const createSetter =
  <Name extends keyof Order>(name: Name) =>
  (value: Order[Name], index: number) =>
    updateUserOrderByIndex(index, { [name]: value });

export const setItemQuantityByIndex = createSetter('quantity');
export const setItemSelectedOptionByIndex = createSetter('selectedOption');
export const setItemOptionIndicesByIndex = createSetter('optionIndices');
/** Nobody uses it yet. */
export const setItemIsTeamDealByIndex = createSetter('isTeamDeal');
/** Nobody uses it yet. */
export const setItemTeamDealIdByIndex = createSetter('teamDealId');
export const setItemIsInitialTeamDealLinkInvited = createSetter('isInitialTeamDealLinkInvited');
export const setItemShippingFeeByIndex = createSetter('shippingFee');

/** Empties the cart. */
export function resetItemInfo() {
  orderState.setCurrentItemIndex(0);
  orderState.setCurrentUserOrdersList([]);
}

export function deleteUserOrderByIndex(index: number) {
  const cart = orderState.currentUserOrdersList;
  // It may have gone while the buyer was asked.
  const deleted = cart[index];
  if (!deleted) return;
  runInAction(() => {
    orderState.setCurrentUserOrdersList(cart.filter((_entry, position) => position !== index));
    if (deleted._id === orderState.selectedCouponInfo.orderId) orderState.setSelectedCouponInfo({});
  });
}

/** Remembers what each option pays back before checkout changes it. */
export function updateCurrentPlatformSupportPrice() {
  const withOriginal = (option: SelectedOption) => ({
    ...option,
    originalPlatformSupportPrice: option.platformSupportPrice,
  });
  orderState.setCurrentUserOrdersList(
    // An entry without an option keeps none: checkout has to notice that it is missing.
    orderState.currentUserOrdersList.map((cartItem) =>
      cartItem.selectedOption
        ? { ...cartItem, selectedOption: withOriginal(cartItem.selectedOption) }
        : cartItem,
    ),
  );
}

/** The cart goes on as that of the member who signed in on a guest's device. */
export function setCurrentOrdersUserId(userId: string) {
  const cart = orderState.currentUserOrdersList;
  if (cart.length)
    orderState.setCurrentUserOrdersList(cart.map((cartItem) => ({ ...cartItem, userId })));
}

/** Asks whether the teams that the cart joins are still open. */
export async function checkTeamDeals() {
  const teamDealsInfo = orderState.currentUserOrdersList.flatMap(({ _id, teamDealId }) =>
    teamDealId ? [{ orderId: _id!, teamDealId }] : [],
  );
  return teamDealsInfo.length
    ? BackendApis.checkTeamDeals(teamDealsInfo)
    : { status: 2001, data: [] };
}
