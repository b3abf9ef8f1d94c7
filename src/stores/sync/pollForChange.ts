/**
 * Repeats a request until the response contains the user's latest change.
 *
 * ```ts
 * const response = await pollForChange(fetchGame, ({ data }) => data?.orderId === newOrderId);
 * ```
 */

import { withJitter } from '../../platform/backoffDelay';
import { pause } from '../../platform/pause';

const firstBackoffMs = 500;
const maxBackoffMs = 4000;

/**
 * Stops after five attempts (about eight seconds) and returns the last response. Returns `undefined` at once if a
 * request gets no response.
 */
export async function pollForChange<Response>(
  request: () => Promise<Response | undefined>,
  hasArrived: (response: Response) => boolean,
): Promise<Response | undefined> {
  for (let backoffMs = firstBackoffMs; ; backoffMs *= 2) {
    const response = await request();
    if (!response || hasArrived(response) || backoffMs > maxBackoffMs) return response;
    await pause(withJitter(backoffMs));
  }
}
