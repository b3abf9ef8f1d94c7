import { BackendApis } from '../net/BackendApis';
import { attributionId } from '../platform/attribution';

/** Tells the backend from which installation the user has signed in. */
export async function setupAppsFlyerUID() {
  const installId = await attributionId().catch(() => undefined);
  if (installId) await BackendApis.setAppsFlyerUID(installId);
}
