import * as Updates from 'expo-updates';

/** Loads the whole program again. */
export const restartApp = (): Promise<void> => Updates.reloadAsync();

/** Fetches a newer script bundle and answers whether there was one. It runs from the next start on. */
export async function downloadUpdate(): Promise<boolean> {
  if (!Updates.isEnabled) return false;
  const { isAvailable } = await Updates.checkForUpdateAsync();
  return isAvailable && (await Updates.fetchUpdateAsync()).isNew;
}
