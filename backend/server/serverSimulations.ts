import type { Database } from '../database/createDatabase';
import type { Feature } from './Feature';

/** Simulations that move the backend's clock and turn on idempotency keys. */
export const serverSimulationFeature = (database: Database): Feature => ({
  simulations: {
    clock: ({ now }: { now?: string }) => database.clock.moveTo(now),
    /** From now on a request with a known idempotency key gets the first response again. */
    'support-idempotency-keys': () => {
      database.idempotentResponses = new Map();
    },
  },
});
