import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';

const cancel = (orderId: string, cancelReason: string, id: IdempotencyKey) =>
  BackendApis.cancelOrder(orderId, { cancelReason, canceledAt: new Date(), refundAmount: 0 }, id);

/**
 * Cancels an unpaid order. Because of `canceledAt`, the backend refuses if another device has already paid for the
 * order.
 */
export const cancelUnpaidOrder = (
  orderId: string,
  cancelReason = 'purchasing same item, deleting the old one from prepay',
) => sendIdempotent(cancel, orderId, cancelReason);
