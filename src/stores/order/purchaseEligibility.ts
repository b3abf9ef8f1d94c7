import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderStatus } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { withCommas } from '../../text/withCommas';
import { UserStore } from '../UserStore';
import { wonPerPoint } from './calculateCartItemPrice';
import { orderState } from './orderState';
import { checkInDiscountOf } from './prices';

// The product page checks these conditions before checkout opens. Checkout repeats the checks before the payment.

const liveStatuses: readonly (OrderStatus | undefined)[] = [
  'team-gathering',
  'pre-shipping',
  'canceling-pre-shipping',
  'shipping',
  'canceling-shipping',
  'arrived',
  'reviewed',
  'refunding',
];

const hasLiveOrderThat = (matches: (order: Order) => unknown) =>
  orderState.loadedUserOrdersList.some(
    (order) => liveStatuses.includes(order.status) && matches(order),
  );

export const countOrdersEverPaid = () =>
  orderState.loadedUserOrdersList.filter(({ status }) => status !== 'pre-pay').length;
export const hasEverPurchased = () => countOrdersEverPaid() > 0;

export const hasValidPurchase = () => hasLiveOrderThat(() => true);

export const hasPurchasedViralOption = (itemId: string) =>
  hasLiveOrderThat(
    ({ itemInfo, selectedOption }) => itemInfo.itemId === itemId && selectedOption?.isViralOption,
  );

/** Returns whether the user has bought the product in a team that another user opened. */
export const hasJoinedTeamOf = (itemId: string) =>
  hasLiveOrderThat(
    ({ itemInfo, teamDealId, teamDealInfo }) =>
      itemInfo.itemId === itemId &&
      teamDealId &&
      teamDealInfo?.creatorId !== UserStore.userInfo._id,
  );

/**
 * Returns whether a deleted account with this phone number has orders. Returns `false` if the request fails, so that
 * the user can still buy.
 */
async function hasDeletedAccountOrders(
  request: (phoneNumber: string) => Promise<ServiceResponse<object[]> | undefined>,
) {
  const { phoneNumber } = UserStore.userInfo;
  const response = phoneNumber ? await request(phoneNumber) : undefined;
  return response?.status === 200 && Boolean(response.data?.length);
}

export const hasDeletedAccountPurchased = () =>
  hasDeletedAccountOrders(BackendApis.checkPastOrdersBeforeLeavingService);

export const hasDeletedAccountPurchasedViralItem = (itemId: string) =>
  hasDeletedAccountOrders((phoneNumber) =>
    BackendApis.checkOrdersBeforLeavingService(itemId, phoneNumber),
  );

export const hasDeletedAccountPurchasedLotteryItem = (itemId: string) =>
  hasDeletedAccountOrders((phoneNumber) =>
    BackendApis.checkLotteryOrdersBeforLeavingService(itemId, phoneNumber),
  );

/**
 * Returns an alert if the user has too few points. If the balance can't be loaded, only the backend checks the balance.
 */
export async function getPointShortageAlert(
  cartItem: Order,
): Promise<[title: string, text: string] | undefined> {
  const discount = checkInDiscountOf(cartItem);
  if (!discount || !(await UserStore.loadAccumulatedPoints())) return undefined;
  const { accumulatedPoints } = UserStore;
  return discount > accumulatedPoints * wonPerPoint
    ? ['포인트가 부족해요', `현재 ${withCommas(accumulatedPoints)}포인트 보유 중이에요.`]
    : undefined;
}
