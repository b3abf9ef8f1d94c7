import type { Database } from '../database/createDatabase';
import type { Feature } from './Feature';

export interface BackendState {
  database: Database;
  features: Feature[];
}

/** Makes reads return an earlier state, as a lagging replica does. */
export function createReplicaLag(copyState: () => BackendState) {
  let lagMs = 0;
  let timer: ReturnType<typeof setInterval> | undefined;
  /** Oldest first. */
  let replicas: { createdAt: number; state: BackendState }[] = [];
  const isOldEnough = ({ createdAt }: { createdAt: number }) =>
    performance.now() - createdAt >= lagMs;
  const createReplica = () => ({ createdAt: performance.now(), state: copyState() });
  const addReplica = () => {
    const currentIndex = Math.max(0, replicas.findLastIndex(isOldEnough));
    replicas = [...replicas.slice(currentIndex), createReplica()];
  };
  /** Makes the latest changes visible to read requests. */
  const catchUp = () => {
    replicas = lagMs ? [createReplica()] : [];
  };

  return {
    /** Sets the lag. 0 turns the lag off. */
    set: (ms: number) => {
      clearInterval(timer);
      lagMs = ms;
      catchUp();
      if (!ms) return;
      // The interval is at least 100 ms, because copying the state is slow.
      timer = setInterval(addReplica, Math.max(100, ms / 5));
    },
    catchUp,
    /** Returns the state for read requests, or `undefined` if no lag is set. */
    getReplica: () => (replicas.findLast(isOldEnough) ?? replicas[0])?.state,
  };
}
