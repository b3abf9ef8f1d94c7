import { UserStore } from '../stores/UserStore';

/**
 * Waits for a request that may open a system dialog. While the dialog is open, returning to the app refreshes no data.
 * This function turns refreshing on again after the request.
 */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
