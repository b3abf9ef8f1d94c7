import { BackendApis } from '../../net/BackendApis';

/** Gives up an order that was registered but can't or won't be paid any more. */
export const cancelUnpaidOrder = (orderId: string) =>
  BackendApis.cancelOrder(orderId, {
    cancelReason: 'purchasing same item, deleting the old one from prepay',
    canceledAt: new Date(),
  });
