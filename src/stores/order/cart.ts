import { runInAction } from 'mobx';
import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderItemInfo, SelectedOption } from '../../net/records/Order';
import { ItemStore } from '../ItemStore';
import { setDebuggingAlertInfo } from '../item/impressions';
import { createSelfCorrectingDate } from '../serverClock';
import { orderState } from './orderState';

/** Changes the cart item at `index`, or adds a cart item if `index` is past the end. */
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

export function setItemInfoByIndex(itemInfo: OrderItemInfo, index: number) {
  const { journeyBlock, itemPayload } = ItemStore;
  if (!itemInfo.isFrom) setDebuggingAlertInfo(true, 'Order isFrom missing!!!');
  updateUserOrderByIndex(index, {
    itemInfo: { ...itemInfo, journeyBlock, payload: itemPayload || null },
    // Server time, for comparisons with times from the backend.
    createdAt: createSelfCorrectingDate(),
  });
}

const createSetter =
  <Name extends keyof Order>(name: Name) =>
  (value: Order[Name], index: number) =>
    updateUserOrderByIndex(index, { [name]: value });

export const setItemQuantityByIndex = createSetter('quantity');
export const setItemSelectedOptionByIndex = createSetter('selectedOption');
export const setItemOptionIndicesByIndex = createSetter('optionIndices');
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const setItemIsTeamDealByIndex = createSetter('isTeamDeal');
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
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
  // The cart item may have been removed while a dialog asked the user to confirm.
  const deleted = cart[index];
  if (!deleted) return;
  runInAction(() => {
    orderState.setCurrentUserOrdersList(cart.filter((_entry, position) => position !== index));
    if (deleted._id === orderState.selectedCouponInfo.orderId) orderState.setSelectedCouponInfo({});
  });
}

export function updateCurrentPlatformSupportPrice() {
  const withOriginal = (option: SelectedOption) => ({
    ...option,
    originalPlatformSupportPrice: option.platformSupportPrice,
  });
  orderState.setCurrentUserOrdersList(
    orderState.currentUserOrdersList.map((cartItem) =>
      cartItem.selectedOption
        ? { ...cartItem, selectedOption: withOriginal(cartItem.selectedOption) }
        : cartItem,
    ),
  );
}

/** Assigns a guest's cart to the member who has signed in. */
export function setCurrentOrdersUserId(userId: string) {
  const cart = orderState.currentUserOrdersList;
  if (cart.length)
    orderState.setCurrentUserOrdersList(cart.map((cartItem) => ({ ...cartItem, userId })));
}

/** Asks the backend whether the teams in the cart are still open. */
export async function checkTeamDeals() {
  const teamDealsInfo = orderState.currentUserOrdersList.flatMap(({ _id, teamDealId }) =>
    teamDealId ? [{ orderId: _id!, teamDealId }] : [],
  );
  return teamDealsInfo.length
    ? BackendApis.checkTeamDeals(teamDealsInfo)
    : { status: 2001, data: [] };
}
