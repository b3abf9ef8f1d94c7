import { BackendApis } from '../../net/BackendApis';
import { loadLatest } from '../sync/loadLatest';
import { unwrapSessionRecords } from '../unwrapSessionRecords';
import { userState } from './userState';

let loadedBadges: { userId?: string } = {};

/** With `true`, the next call of `loadQuickLinkNotificationInfo` reloads the badges of the quick links. */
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
