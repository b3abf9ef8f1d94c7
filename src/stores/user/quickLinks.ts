/*
 * Loads the badges of the quick links once for each user, until a reload is asked for.
 * `loadedBadges` holds the id of the user whose badges were loaded last, so a change of user also
 * leads to a new load.
 */
import { BackendApis } from '../../net/BackendApis';
import { recordsIfSameSession } from '../recordsIfSameSession';
import { loadLatest } from '../sync/loadLatest';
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
    () => recordsIfSameSession(BackendApis.quickLinkNotificationInfo(), 'type'),
    (badges) => {
      userState.setQuickLinkNotificationInfo(badges);
      // Set only when badges are stored, so that the next call tries again after a failure.
      loadedBadges = { userId: _id };
    },
  );
}
