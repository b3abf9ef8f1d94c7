import type * as Android from './appRuntime';

export const restartApp: typeof Android.restartApp = async () => window.location.reload();
