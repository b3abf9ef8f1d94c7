import { UserStore } from '../stores/UserStore';

/** System dialogs set `isBackgroundForNecessaryUtils`. The flag has to be reset afterwards. */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
