import { BackendApis } from '../../net/BackendApis';
import { isAnyOrderPaid } from './isAnyOrderPaid';

/**
 * Cancels an order that the user no longer needs, unless it is paid or may be paid. The backend would cancel a paid
 * order, too, for example one that the user has paid for on another device.
 */
export async function cancelUnpaidOrder(orderId: string) {
  if ((await isAnyOrderPaid([orderId])) !== false) return undefined;
  return BackendApis.cancelOrder(orderId, {
    cancelReason: 'purchasing same item, deleting the old one from prepay',
    canceledAt: new Date(),
    refundAmount: 0,
  });
}
