import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';

const cancel = (orderId: string, cancelReason: string, id: IdempotencyKey) =>
  BackendApis.cancelOrder(orderId, { cancelReason, canceledAt: new Date(), refundAmount: 0 }, id);

/** Without `canceledAt`, the backend would also cancel an order that has already been paid for. */
export const cancelUnpaidOrder = (
  orderId: string,
  cancelReason = 'purchasing same item, deleting the old one from prepay',
) => sendIdempotent(cancel, orderId, cancelReason);
