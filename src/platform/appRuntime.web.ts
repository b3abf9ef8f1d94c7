import type * as Android from './appRuntime';

export const restartApp: typeof Android.restartApp = async () => window.location.reload();

/** Does nothing, because a reload loads the latest version. */
export const downloadUpdate: typeof Android.downloadUpdate = async () => false;
