import type { Database } from '../database/createDatabase';
import type { Feature } from './Feature';

/** What a test can change about the services as a whole. */
export const serverSimulationFeature = (database: Database): Feature => ({
  simulations: {
    clock: ({ now }: { now?: string }) => database.clock.moveTo(now),
    /** From now on requests with a known idempotency key get the first response again. */
    'support-idempotency-keys': () => {
      database.idempotentResponses = new Map();
    },
  },
});
