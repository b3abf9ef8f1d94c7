import { writeStored } from '../platform/storage';

/** Persists that something stays hidden until the next midnight in local time. */
export function hideUntilMidnight(key: string): void {
  const midnight = new Date();
  midnight.setHours(24, 0, 0, 0);
  writeStored(key, midnight.toISOString()).catch(() => {
    // After a failure, the hidden element may be shown again today.
  });
}
