import { BackendApis } from '../../net/BackendApis';
import { recordsOf } from '../recordsOf';
import { userState } from './userState';

/** Whose badges are there. */
let loadedFor: string | undefined;

/** Asks for the badges to be loaded once more. */
export function setNeedToLoadQuickLinkNotificationInfo(isNeeded: boolean) {
  loadedFor = isNeeded ? undefined : userState.userInfo._id;
}

export async function loadQuickLinkNotificationInfo() {
  const { _id } = userState.userInfo;
  if (loadedFor === _id) return;
  const badges = await recordsOf(BackendApis.quickLinkNotificationInfo(), 'type');
  if (!badges) return;
  userState.setQuickLinkNotificationInfo(badges);
  loadedFor = _id;
}
