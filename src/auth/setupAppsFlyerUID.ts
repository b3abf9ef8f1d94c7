import { BackendApis } from '../net/BackendApis';
import { attributionId } from '../platform/attribution';

export async function setupAppsFlyerUID() {
  const installId = await attributionId().catch(() => undefined);
  if (installId) await BackendApis.setAppsFlyerUID(installId);
}
