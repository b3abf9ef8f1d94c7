const longestMs = 10 * 60_000;

/**
 * So long whoever asks again by itself waits, from its latest failure on: ever longer, and each phone another time. A
 * service that stumbles gets up again only if not all phones come back at once.
 */
export const pauseAfterFailure = (failures: number, firstMs = 30_000) =>
  Math.min(firstMs * 3 ** (failures - 1), longestMs) * (0.5 + Math.random());
