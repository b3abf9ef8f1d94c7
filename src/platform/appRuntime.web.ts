import type * as Android from './appRuntime';

export const restartApp: typeof Android.restartApp = async () => window.location.reload();

/** A reload is all it takes. */
export const downloadUpdate: typeof Android.downloadUpdate = async () => false;
