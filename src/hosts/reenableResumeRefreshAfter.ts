import { UserStore } from '../stores/UserStore';

/** Re-enables the refresh on resume after `request`, because system dialogs disable this refresh. */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
