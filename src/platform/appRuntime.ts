import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';
import { reportFailure } from './crashReporter';

let download: Promise<boolean> | undefined;

async function fetchUpdate() {
  const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
  // A bad bundle may also be taken back: then the one that was installed is the newer one.
  if (!isAvailable && !isRollBackToEmbedded) return false;
  const update = await Updates.fetchUpdateAsync();
  return update.isNew || update.isRollBackToEmbedded;
}

/**
 * Fetches a newer script bundle and answers whether there was one. It runs from the next start on. Whoever asks while one is
 * on its way waits for the same one.
 */
export async function downloadUpdate(): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  download ??= fetchUpdate().finally(() => {
    download = undefined;
  });
  return download;
}

/** Loads the whole program again. */
export async function restartApp(): Promise<void> {
  // Only this one starts a bundle that was downloaded. It would wait for a download that still runs, however long.
  if (Updates.isEnabled && !download) {
    try {
      return await Updates.reloadAsync();
    } catch (error) {
      // It refuses where the installed bundle had to stand in for one that the phone could not read.
      reportFailure(error);
    }
  }
  await reloadAppAsync();
}
