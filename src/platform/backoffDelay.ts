const maxBackoffMs = 10 * 60_000;

/** Varies a delay randomly, so that phones don't all retry at the same moment. */
export const withJitter = (ms: number) => ms * (0.5 + Math.random());

/** Exponential backoff, in milliseconds. */
export const backoffDelay = (failures: number, firstMs = 30_000) =>
  withJitter(Math.min(firstMs * 3 ** (failures - 1), maxBackoffMs));
