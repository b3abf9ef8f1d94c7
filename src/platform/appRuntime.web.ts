import type * as Android from './appRuntime';

export const restartApp: typeof Android.restartApp = async () => window.location.reload();

/** Not needed: a reload always loads the latest version. */
export const downloadUpdate: typeof Android.downloadUpdate = async () => false;
