/*
 * Restarts the app and turns a rejected restart into `false`.
 */
import { restartApp } from '../platform/appRuntime';

export const tryRestart = (): Promise<boolean> =>
  restartApp().then(
    () => true,
    () => false,
  );
