import { BackendApis } from '../../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../../net/idempotencyKeys';

const cancel = (orderId: string, cancelReason: string, id: IdempotencyKey) =>
  BackendApis.cancelOrder(orderId, { cancelReason, canceledAt: new Date(), refundAmount: 0 }, id);

/** `canceledAt` tells the backend to cancel only unpaid orders. */
export const cancelUnpaidOrder = (
  orderId: string,
  cancelReason = 'purchasing same item, deleting the old one from prepay',
) => sendIdempotent(cancel, orderId, cancelReason);
