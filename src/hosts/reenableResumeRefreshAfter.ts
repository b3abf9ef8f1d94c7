import { UserStore } from '../stores/UserStore';

/**
 * Allows refreshes on resume again after a request that opens a system dialog. The dialog briefly puts the app in the
 * background, and returning from it must not refresh any data.
 */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
