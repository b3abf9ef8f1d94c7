import { reloadAppAsync } from 'expo';
import * as Updates from 'expo-updates';

/** Loads the whole program again. */
export const restartApp = (): Promise<void> =>
  // Only the first starts a bundle that was downloaded, but it refuses to work in a build without updates.
  Updates.isEnabled ? Updates.reloadAsync() : reloadAppAsync();

/** Fetches a newer script bundle and answers whether there was one. It runs from the next start on. */
export async function downloadUpdate(): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  const { isAvailable } = await Updates.checkForUpdateAsync();
  return isAvailable && (await Updates.fetchUpdateAsync()).isNew;
}
