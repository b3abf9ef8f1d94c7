import type { Feature } from './Backend';

/** HTTP 204: all is well, and there is nothing to tell. */
export const health = (): Feature => ({
  rest: { 'GET /backend/health-check': () => undefined },
});
