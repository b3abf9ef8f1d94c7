import { BackendApis } from '../net/BackendApis';
import { unwrap } from '../net/unwrap';
import { attributionId } from '../platform/attribution';
import { reportFailure } from '../platform/crashReporter';
import { deviceId, firstInstallTime, installReferrer, nativeVersion } from '../platform/device';
import { deviceKeys } from '../platform/deviceKeys';
import { safeTimeOut } from '../platform/safeTimeOut';
import { readStored, writeStored } from '../platform/storage';
import { toEpochMs } from '../text/toKoreanTime';
import { decodeLink } from './decodeLink';
import { getNativeInitialUrl } from './launchLink';

const oneDayMs = 24 * 3_600_000;

async function reportInstallation() {
  const [initialURL, uniqueId, now, installedAt] = await Promise.all([
    getNativeInitialUrl(),
    deviceId(),
    BackendApis.getCurrentDate(),
    firstInstallTime(),
  ]);
  if (!now) throw new Error('The server time could not be loaded.');
  if (Math.abs(toEpochMs(now.data) - installedAt.getTime()) > oneDayMs) return;
  await unwrap(
    BackendApis.saveInstallationLog({
      uniqueId,
      os: 'android',
      appsFlyerUID: await attributionId(),
      appVersion: nativeVersion(),
      initialURL,
      linkParams: decodeLink(initialURL)?.pairs,
      // Missing on phones without Google Play, which provides the install referrer.
      referrer: (await safeTimeOut(installReferrer())) || undefined,
    }),
  );
}

/** Reports a new installation to the backend once. After a failure, the next start tries again. */
export async function installTracking(): Promise<void> {
  try {
    if (await readStored(deviceKeys.installLogSaved)) return;
    await reportInstallation();
    await writeStored(deviceKeys.installLogSaved, 'true');
  } catch (error) {
    reportFailure(error);
  }
}
