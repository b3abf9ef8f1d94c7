import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';
import { reportFailure } from './crashReporter';

let download: Promise<boolean> | undefined;

async function fetchUpdate() {
  const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
  // An update can also be a rollback to the bundle that was installed with the app.
  if (!isAvailable && !isRollBackToEmbedded) return false;
  const update = await Updates.fetchUpdateAsync();
  return update.isNew || update.isRollBackToEmbedded;
}

/** Downloads an update of the JavaScript bundle. Returns whether a restart is needed to apply it. */
export async function downloadUpdate(): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  download ??= fetchUpdate().finally(() => {
    download = undefined;
  });
  return download;
}

export async function restartApp(): Promise<void> {
  // Doesn't call `reloadAsync` during a download, because `reloadAsync` would wait for the download.
  if (Updates.isEnabled && !download) {
    try {
      return await Updates.reloadAsync();
    } catch (error) {
      // `reloadAsync` rejects if the downloaded bundle is unreadable.
      reportFailure(error);
    }
  }
  await reloadAppAsync();
}
