import { BackendApis } from '../net/BackendApis';
import type { FaqLog } from '../net/endpoints/support';
import { UserStore } from '../stores/UserStore';

export const logFaqEvent = (log: Omit<FaqLog, 'userId'>) =>
  void BackendApis.insertFaqLogs({ userId: UserStore.userInfo._id, ...log }).catch(() => {});
