import { BackendApis } from '../../net/BackendApis';
import type { LinkParams } from '../../net/records/LinkParams';
import { newId } from '../../platform/newId';
import { AuthStore } from '../AuthStore';
import { userState } from './userState';

/** All reports have the same id until the app goes to the background. */
export async function uploadUserUsage(screen: string): Promise<void> {
  if (!userState.userUsageId) userState.setUserUsageId(newId());
  if (!AuthStore.token) return;
  await BackendApis.uploadUserUsage(userState.userUsageId, screen);
}

let pendingReports: Promise<unknown> = Promise.resolve();

/**
 * Reports a shared or opened link to the backend. Purchase buttons wait for this, because an opened link can change the
 * price.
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
