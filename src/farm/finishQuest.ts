import { postMessage } from '../hosts/appBridge/AppBridgePage';
import { handleQuestNetworkError } from '../missions/tellOfFailedQuest';

/**
 * Books a finished quest. The newer page of the game, which waits below the screen, does so itself once it hears of the
 * mission that it has begun; otherwise the backend is told. Gives false if the reward was not booked.
 */
export async function finishQuest(
  referenceId: string | undefined,
  report?: () => Promise<{ status?: number } | undefined>,
): Promise<boolean> {
  if (referenceId) postMessage('completeBrowsingMission', { referenceId });
  else if (report) return handleQuestNetworkError(await report());
  return true;
}
