import { BackendApis } from '../../net/BackendApis';
import type { Order, OrderStatus } from '../../net/records/Order';
import type { ServiceResponse } from '../../net/service';
import { withCommas } from '../../text/withCommas';
import { UserStore } from '../UserStore';
import { wonPerPoint } from './calculateCartItemPrice';
import { orderState } from './orderState';
import { checkInDiscountOf } from './prices';

// What decides whether somebody may join a team or buy. The product page asks before checkout, and checkout before the
// payment; each says in its own words what follows.

/** An order in one of these counts as a purchase. An unpaid, cancelled, refunded or exchanged one doesn't. */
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

/** How many orders the user has paid, whatever became of them. */
export const countPaidOrders = () =>
  orderState.loadedUserOrdersList.filter(({ status }) => status !== 'pre-pay').length;
/** Whether the next purchase is not the first one. */
export const hasPaidOrders = () => countPaidOrders() > 0;

export const hasValidPurchase = () => hasLiveOrderThat(() => true);

export const hasPurchasedViralOption = (itemId: string) =>
  hasLiveOrderThat(
    ({ itemInfo, selectedOption }) => itemInfo.itemId === itemId && selectedOption?.isViralOption,
  );

/** Whether the user has bought the product in a team that somebody else had opened. */
export const hasJoinedTeamOf = (itemId: string) =>
  hasLiveOrderThat(
    ({ itemInfo, teamDealId, teamDealInfo }) =>
      itemInfo.itemId === itemId &&
      teamDealId &&
      teamDealInfo?.creatorId !== UserStore.userInfo._id,
  );

/** The phone number may have bought in an account that was left since. No answer stands in nobody's way. */
async function hasPhoneNumberOrders(
  request: (phoneNumber: string) => Promise<ServiceResponse<object[]> | undefined>,
) {
  const { phoneNumber } = UserStore.userInfo;
  const response = phoneNumber ? await request(phoneNumber) : undefined;
  return response?.status === 200 && Boolean(response.data?.length);
}

export const hasPhoneNumberPurchased = () =>
  hasPhoneNumberOrders(BackendApis.checkPastOrdersBeforeLeavingService);

export const hasPhoneNumberPurchasedViralItem = (itemId: string) =>
  hasPhoneNumberOrders((phoneNumber) =>
    BackendApis.checkOrdersBeforLeavingService(itemId, phoneNumber),
  );

export const hasPhoneNumberPurchasedLotteryItem = (itemId: string) =>
  hasPhoneNumberOrders((phoneNumber) =>
    BackendApis.checkLotteryOrdersBeforLeavingService(itemId, phoneNumber),
  );

/**
 * Why the buyer can't have the price that costs points. They may have earned or spent some since, here or elsewhere, and
 * nobody is refused for a balance that isn't known: with the payment the backend looks once more.
 */
export async function checkPointBalance(
  cartItem: Order,
): Promise<[title: string, text: string] | undefined> {
  const discount = checkInDiscountOf(cartItem);
  if (!discount || !(await UserStore.loadAccumulatedPoints())) return undefined;
  const { accumulatedPoints } = UserStore;
  return discount > accumulatedPoints * wonPerPoint
    ? ['포인트가 부족해요', `현재 ${withCommas(accumulatedPoints)}포인트 보유 중이에요.`]
    : undefined;
}
