import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';

const cancel = (orderId: string, cancelReason: string, id: IdempotencyKey) =>
  BackendApis.cancelOrder(orderId, { cancelReason, canceledAt: new Date(), refundAmount: 0 }, id);

/**
 * Gives up an order that was registered but can't or won't be paid any more. If another phone has paid for it meanwhile,
 * money would come back, and the backend leaves it as it is.
 */
export const cancelUnpaidOrder = (
  orderId: string,
  cancelReason = 'purchasing same item, deleting the old one from prepay',
) => sendIdempotent(cancel, orderId, cancelReason);
