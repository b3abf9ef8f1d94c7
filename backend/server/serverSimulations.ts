/*
 * Lets simulations move the database's clock and turn on idempotency keys.
 */
import type { Database } from '../database/createDatabase';
import type { Feature } from './Feature';

export const serverSimulationFeature = (database: Database): Feature => ({
  simulations: {
    clock: ({ now }: { now?: string }) => database.clock.moveTo(now),
    'support-idempotency-keys': () => {
      // Without a map, `handleIdempotent` ignores the keys.
      database.idempotentResponses = new Map();
    },
  },
});
