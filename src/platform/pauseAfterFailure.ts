const longestMs = 10 * 60_000;

/** Another time on each phone: a service that stumbles gets up again only if not all of them come back at once. */
export const varied = (ms: number) => ms * (0.5 + Math.random());

/** So long whoever asks again by itself waits, from its latest failure on: ever longer. */
export const pauseAfterFailure = (failures: number, firstMs = 30_000) =>
  varied(Math.min(firstMs * 3 ** (failures - 1), longestMs));
