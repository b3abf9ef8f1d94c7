import { UserStore } from '../stores/UserStore';

/** System dialogs turn off the refresh on resume. This function turns the refresh on again after `request`. */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
