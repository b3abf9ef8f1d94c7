import { writeStored } from '../platform/storage';

export function hideUntilMidnight(key: string): void {
  const midnight = new Date();
  midnight.setHours(24, 0, 0, 0);
  writeStored(key, midnight.toISOString()).catch(() => {
    // If writing fails, the element may be shown again today.
  });
}
