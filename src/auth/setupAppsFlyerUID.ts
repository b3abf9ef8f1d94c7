import { BackendApis } from '../net/BackendApis';
import { attributionId } from '../platform/attribution';

/** Sends the backend the id that the attribution service gave to this installation. */
export async function setupAppsFlyerUID() {
  const installId = await attributionId().catch(() => undefined);
  if (installId) await BackendApis.setAppsFlyerUID(installId);
}
