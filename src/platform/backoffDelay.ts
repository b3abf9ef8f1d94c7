const maxBackoffMs = 10 * 60_000;

/** Varies a delay, so that phones don't all retry at the same moment and overload a service that is recovering. */
export const withJitter = (ms: number) => ms * (0.5 + Math.random());

/**
 * Exponential backoff with jitter: returns the delay before the next retry in milliseconds, counted from the latest
 * failure.
 */
export const backoffDelay = (failures: number, firstMs = 30_000) =>
  withJitter(Math.min(firstMs * 3 ** (failures - 1), maxBackoffMs));
