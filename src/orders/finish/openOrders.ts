/*
 * Opens the detail screen for exactly one order; with none or several, it opens the order list
 * with the second entry of `MY_ORDER_FILTER_STATUS` as filter.
 */
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { Order } from '../../net/records/Order';
import { MY_ORDER_FILTER_STATUS } from '../../stores/order/myOrderFilters';

export function openOrders(navigation: AppNavigation, orders: readonly Order[]) {
  const [order] = orders;
  if (order && orders.length === 1)
    navigation.navigate('OrderDetailScreen', { orderId: order._id, item: order });
  else navigation.navigate('MyOrderListScreen', { status: MY_ORDER_FILTER_STATUS[1].value });
}
