import { createPersisted } from '../../platform/createPersisted';
import { deviceKeys } from '../../platform/deviceKeys';

/** Nobody leaves more of them at checkout within the hour for which it counts. */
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
 * The orders that this phone has made: no other one holds them, and is about to pay. Their ids say whose they are, also
 * when a guest's have moved along to the member.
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
