import { BackendApis } from '../../net/BackendApis';
import { recordsOf } from '../recordsOf';
import { userState } from './userState';

let needToLoad = true;

/** Asks for the badges to be loaded once more. */
export function setNeedToLoadQuickLinkNotificationInfo(value: boolean) {
  needToLoad = value;
}

export async function loadQuickLinkNotificationInfo() {
  if (!needToLoad) return;
  const badges = await recordsOf(BackendApis.quickLinkNotificationInfo(), 'type');
  if (!badges) return;
  userState.setQuickLinkNotificationInfo(badges);
  needToLoad = false;
}
