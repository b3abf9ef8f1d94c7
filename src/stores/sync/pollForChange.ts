/**
 * Repeats a read that directly follows a change, because a lagging replica may not know the change yet. Use it if the
 * response decides how to continue; `pollUntil` updates data in the background.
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
 * Returns the first response for which `hasArrived` is true. After five attempts in about eight seconds, returns the
 * last response. Stops if there is no response.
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
