import { writeStored } from '../platform/storage';

/** Persists that something stays hidden until the next midnight in local time. */
export function hideUntilMidnight(key: string): void {
  const midnight = new Date();
  midnight.setHours(24, 0, 0, 0);
  writeStored(key, midnight.toISOString()).catch(() => {
    // If this fails, it is shown again today.
  });
}
