import { restartApp } from '../platform/appRuntime';

/** Restarts the app. Returns `false` if that fails. */
export const tryRestart = (): Promise<boolean> =>
  restartApp().then(
    () => true,
    () => false,
  );
