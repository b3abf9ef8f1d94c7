const maxBackoffMs = 10 * 60_000;

/** Varies a delay randomly, so that phones don't all retry at the same moment. */
export const withJitter = (ms: number) => ms * (0.5 + Math.random());

/**
 * Returns the delay before the next retry in milliseconds. Exponential backoff: the delay grows with each failure, up
 * to a maximum.
 */
export const backoffDelay = (failures: number, firstMs = 30_000) =>
  withJitter(Math.min(firstMs * 3 ** (failures - 1), maxBackoffMs));
