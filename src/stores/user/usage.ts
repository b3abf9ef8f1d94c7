import { BackendApis } from '../../net/BackendApis';
import type { LinkParams } from '../../net/records/LinkParams';
import { newId } from '../../platform/newId';
import { AuthStore } from '../AuthStore';
import { userState } from './userState';

/** Tells the backend which screen the user is on. All records of one stay in the foreground share an id. */
export async function uploadUserUsage(screen: string): Promise<void> {
  if (!userState.userUsageId) userState.setUserUsageId(newId());
  if (!AuthStore.token) return;
  await BackendApis.uploadUserUsage(userState.userUsageId, screen);
}

let pendingReports: Promise<unknown> = Promise.resolve();

/**
 * Reports a link that was built or received. Returns at once. What the buyer owes can depend on a received link: until
 * its report is answered, purchase buttons wait.
 */
export function uploadUserLinkUsage(
  link: string,
  paramsInfo: LinkParams,
  action: 'generated' | 'received',
): void {
  const screen = userState.routeNameRef?.current;
  const report = BackendApis.uploadUserLinkUsage(link, paramsInfo, screen, action);
  if (action === 'generated') return;
  userState.setUploadingUserLinkUsage(true);
  const all = Promise.all([pendingReports, report]);
  pendingReports = all;
  all.then(() => {
    if (all === pendingReports) userState.setUploadingUserLinkUsage(false);
  });
}
