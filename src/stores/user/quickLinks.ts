import { BackendApis } from '../../net/BackendApis';
import { userState } from './userState';

let needToLoad = true;

/** Asks for the badges to be loaded once more. */
export function setNeedToLoadQuickLinkNotificationInfo(value: boolean) {
  needToLoad = value;
}

export async function loadQuickLinkNotificationInfo() {
  if (!needToLoad) return;
  const answer = await BackendApis.quickLinkNotificationInfo();
  if (answer?.status !== 200 || !answer.data) return;
  userState.setQuickLinkNotificationInfo(answer.data);
  needToLoad = false;
}
