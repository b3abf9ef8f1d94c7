import { UserStore } from '../stores/UserStore';

/**
 * Whoever answers a question of the system has not been away, so that return loads nothing anew. Every later one does
 * again.
 */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
