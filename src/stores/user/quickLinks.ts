import { BackendApis } from '../../net/BackendApis';
import { loadLatest } from '../sync/loadLatest';
import { unwrapSessionRecords } from '../unwrapSessionRecords';
import { userState } from './userState';

let loadedBadges: { userId?: string } = {};

/** If `isNeeded`, the next `loadQuickLinkNotificationInfo` loads the badges again. */
export function setNeedToLoadQuickLinkNotificationInfo(isNeeded: boolean) {
  loadedBadges = { userId: isNeeded ? undefined : userState.userInfo._id };
}

export async function loadQuickLinkNotificationInfo() {
  const { _id } = userState.userInfo;
  if (loadedBadges.userId === _id) return;
  await loadLatest(
    () => loadedBadges,
    () => unwrapSessionRecords(BackendApis.quickLinkNotificationInfo(), 'type'),
    (badges) => {
      userState.setQuickLinkNotificationInfo(badges);
      loadedBadges = { userId: _id };
    },
  );
}
