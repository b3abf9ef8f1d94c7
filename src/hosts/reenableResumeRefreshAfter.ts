import { UserStore } from '../stores/UserStore';

/**
 * Waits for `request`, which may open a system dialog. Closing this dialog must not refresh the app's data. Afterwards,
 * returning to the app refreshes the data again.
 */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
