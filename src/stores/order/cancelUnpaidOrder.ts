import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';

const cancel = (orderId: string, cancelReason: string, id: IdempotencyKey) =>
  BackendApis.cancelOrder(orderId, { cancelReason, canceledAt: new Date(), refundAmount: 0 }, id);

/**
 * Cancels an order that was registered but can't or won't be paid. If another device has paid for it meanwhile, the
 * refund of 0 is wrong, and the backend refuses.
 */
export const cancelUnpaidOrder = (
  orderId: string,
  cancelReason = 'purchasing same item, deleting the old one from prepay',
) => sendIdempotent(cancel, orderId, cancelReason);
