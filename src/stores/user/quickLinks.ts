import { BackendApis } from '../../net/BackendApis';
import { loadLatest } from '../sync/loadLatest';
import { unwrapSessionRecords } from '../unwrapSessionRecords';
import { userState } from './userState';

/** Whose badges are there. */
let loaded: { userId?: string } = {};

/** Asks for the badges to be loaded once more. */
export function setNeedToLoadQuickLinkNotificationInfo(isNeeded: boolean) {
  loaded = { userId: isNeeded ? undefined : userState.userInfo._id };
}

export async function loadQuickLinkNotificationInfo() {
  const { _id } = userState.userInfo;
  if (loaded.userId === _id) return;
  await loadLatest(
    () => loaded,
    () => unwrapSessionRecords(BackendApis.quickLinkNotificationInfo(), 'type'),
    (badges) => {
      userState.setQuickLinkNotificationInfo(badges);
      loaded = { userId: _id };
    },
  );
}
