import { writeStored } from '../platform/storage';

/** Keeps until when something stays away, in the user's own time. */
export function hideUntilMidnight(key: string): void {
  const midnight = new Date();
  midnight.setHours(24, 0, 0, 0);
  writeStored(key, midnight.toISOString()).catch(() => {
    // It comes once more.
  });
}
