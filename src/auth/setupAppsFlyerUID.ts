import { BackendApis } from '../net/BackendApis';
import { attributionId } from '../platform/attribution';

/** Tells the backend which installation the user who has just signed in came with. Nobody waits for it. */
export async function setupAppsFlyerUID() {
  const installId = await attributionId().catch(() => undefined);
  if (installId) await BackendApis.setAppsFlyerUID(installId);
}
