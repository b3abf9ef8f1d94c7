import { BackendApis } from '../../net/BackendApis';
import type { LinkParams } from '../../net/records/LinkParams';
import { newId } from '../../platform/newId';
import { AuthStore } from '../AuthStore';
import { userState } from './userState';

/**
 * Reports what the user has opened, for example a screen or a modal. All reports of one visit to the app have the same
 * id.
 */
export async function uploadUserUsage(screen: string): Promise<void> {
  if (!userState.userUsageId) userState.setUserUsageId(newId());
  if (!AuthStore.token) return;
  await BackendApis.uploadUserUsage(userState.userUsageId, screen);
}

let pendingReports: Promise<unknown> = Promise.resolve();

/**
 * Reports a shared or opened link to the backend. Some purchases wait for the report of an opened link, because the link
 * can change the price.
 */
export function uploadUserLinkUsage(
  link: string,
  paramsInfo: LinkParams,
  action: 'generated' | 'received',
): Promise<unknown> {
  const screen = userState.routeNameRef?.current;
  const report = BackendApis.uploadUserLinkUsage(link, paramsInfo, screen, action);
  if (action === 'generated') return report;
  userState.setUploadingUserLinkUsage(true);
  const all = Promise.all([pendingReports, report]);
  pendingReports = all;
  all.then(() => {
    if (all === pendingReports) userState.setUploadingUserLinkUsage(false);
  });
  return report;
}
