const maxBackoffMs = 10 * 60_000;

/** Another time on each phone: a service that stumbles gets up again only if not all of them come back at once. */
export const withJitter = (ms: number) => ms * (0.5 + Math.random());

/** So long whoever asks again by itself waits, from its latest failure on: ever longer. */
export const backoffDelay = (failures: number, firstMs = 30_000) =>
  withJitter(Math.min(firstMs * 3 ** (failures - 1), maxBackoffMs));
