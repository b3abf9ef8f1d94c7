import * as Updates from 'expo-updates';

/** Loads the whole program again. */
export const restartApp = (): Promise<void> => Updates.reloadAsync();
