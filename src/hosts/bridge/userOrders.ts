import type { Order, OrderStatus } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';

/** Pages may only see these fields of a team member. */
interface PageTeamMember {
  _id?: string;
  userName?: string;
  profileImageUri?: string;
}

const IN_DELIVERY_ORDER_STATUSES: (OrderStatus | undefined)[] = [
  'team-gathering',
  'pre-shipping',
  'shipping',
  'canceling-shipping',
  'refunding',
];

/**
 * Returns the data of the first order whose team still needs members. Returns `null` if there is no such order or if
 * its data is incomplete.
 */
export function handleFormatTeamGatheringOrder(orders: Order[] = []) {
  const order = orders.find(({ status }) => status === 'team-gathering');
  if (!order?.teamDealInfo || !order.itemInfo) return null;
  const { itemInfo } = order;
  const team: Partial<typeof order.teamDealInfo> & { _id?: string; membersNum?: number } =
    order.teamDealInfo;
  return {
    teamDealInfo: {
      _id: team._id ?? 0,
      createdAt: team.createdAt ?? '',
      restartedAt: team.restartedAt ?? '',
      membersInfo: ((team.membersInfo ?? []) as PageTeamMember[]).map(
        ({ _id, userName, profileImageUri }) => ({ _id, userName, profileImageUri }),
      ),
      teamDealThreshold: team.teamDealThreshold ?? 0,
      membersNum: team.membersNum ?? 0,
    },
    itemInfo: {
      itemImageUri: itemInfo.itemImageUri ?? '',
      itemTitle: itemInfo.itemTitle ?? '',
    },
  };
}

export function handleTeamGatheringOrders() {
  const summary = handleFormatTeamGatheringOrder(OrderStore.loadedUserOrdersList);
  if (!summary) throw new Error('No team gathering orders found');
  return summary;
}

export function handleGetPrePayAndInDeliveryOrderCounts() {
  const orders = OrderStore.loadedUserOrdersList;
  return {
    prePayOrderCounts: orders.filter(({ status }) => status === 'pre-pay').length,
    inDeliveryOrderCounts: orders.filter(({ status }) =>
      IN_DELIVERY_ORDER_STATUSES.includes(status),
    ).length,
  };
}
