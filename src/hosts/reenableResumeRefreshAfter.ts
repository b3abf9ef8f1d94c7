import { UserStore } from '../stores/UserStore';

/** System dialogs turn off the refresh on resume. This function turns it on again when `request` has ended. */
export const reenableResumeRefreshAfter = <Result>(request: Promise<Result>): Promise<Result> =>
  request.finally(() => UserStore.setIsBackgroundForNecessaryUtils(false));
