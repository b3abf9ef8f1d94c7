import { BackendApis } from '../net/BackendApis';
import type { FaqLog } from '../net/endpoints/support';
import { UserStore } from '../stores/UserStore';

/** Logs what users look for in the support screens. Failures are ignored. */
export const logFaqEvent = (log: Omit<FaqLog, 'userId'>) =>
  void BackendApis.insertFaqLogs({ userId: UserStore.userInfo._id, ...log }).catch(() => {});
