import { restartApp } from '../platform/appRuntime';

/** Returns `false` if the restart fails. */
export const tryRestart = (): Promise<boolean> =>
  restartApp().then(
    () => true,
    () => false,
  );
