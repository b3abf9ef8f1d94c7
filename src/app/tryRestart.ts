import { restartApp } from '../platform/appRuntime';

/** Loads the whole program again, and answers whether it is about to end. */
export const tryRestart = (): Promise<boolean> =>
  restartApp().then(
    () => true,
    () => false,
  );
