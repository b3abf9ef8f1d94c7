import { postMessage } from '../hosts/appBridge/AppBridgePage';
import { type Booking, bookingOf } from '../missions/useBooking';

/**
 * Books a finished quest. The newer page of the game, which waits below the screen, does so itself once it hears of the
 * mission that it has begun; otherwise the backend is told.
 */
export async function finishQuest(
  referenceId: string | undefined,
  report?: () => Promise<{ status?: number } | undefined>,
): Promise<Booking> {
  if (!referenceId) return bookingOf(await report?.());
  postMessage('completeBrowsingMission', { referenceId });
  return 'paid';
}
