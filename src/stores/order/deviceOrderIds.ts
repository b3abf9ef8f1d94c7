import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';

/** More orders than a user creates in an hour. After an hour, the ids are no longer needed. */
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
 * Persists the ids of orders created on this device. Other devices are probably not paying for these orders. The ids
 * stay the same when a guest's orders are moved to a member.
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
