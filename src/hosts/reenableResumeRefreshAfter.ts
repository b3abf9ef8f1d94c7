import { UserStore } from '../stores/UserStore';

/**
 * A system dialog briefly puts the app in the background, and returning from it must not refresh any data. This turns
 * the refresh on again for later returns, once the dialog has closed.
 */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
