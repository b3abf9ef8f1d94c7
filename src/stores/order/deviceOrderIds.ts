import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';

const maxStoredIds = 50;

let orderIds: string[] = [];
const { read, write } = createPersisted<string[]>(
  deviceKeys.deviceOrders,
  (persisted) => {
    orderIds = [...persisted, ...orderIds];
  },
  () => orderIds.slice(-maxStoredIds),
);

/**
 * Ids of orders that were created on this device. `findAbandonedOrders` leaves out recent orders from other
 * devices.
 */
export const deviceOrderIds = {
  async add(newOrderIds: readonly string[]) {
    orderIds = [...orderIds, ...newOrderIds];
    await read();
    await write();
  },
  async getIds() {
    await read();
    return new Set<string | undefined>(orderIds);
  },
};
