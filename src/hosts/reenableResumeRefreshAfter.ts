import { UserStore } from '../stores/UserStore';

/**
 * Data isn't refreshed when the user returns from a system dialog. This turns refreshing on again after the request
 * that opened the dialog.
 */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
