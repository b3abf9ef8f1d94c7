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

/** Reports a link that was built or received. Returns at once. */
export function uploadUserLinkUsage(
  link: string,
  paramsInfo: LinkParams,
  action: 'generated' | 'received',
): void {
  BackendApis.uploadUserLinkUsage(link, paramsInfo, userState.routeNameRef?.current, action);
}
