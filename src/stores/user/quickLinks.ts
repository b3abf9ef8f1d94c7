import { BackendApis } from '../../net/BackendApis';
import { recordsOf } from '../recordsOf';
import { takeNewest } from '../takeNewest';
import { userState } from './userState';

/** Whose badges are there. */
let loaded: { for?: string } = {};

/** Asks for the badges to be loaded once more. */
export function setNeedToLoadQuickLinkNotificationInfo(isNeeded: boolean) {
  loaded = { for: isNeeded ? undefined : userState.userInfo._id };
}

export async function loadQuickLinkNotificationInfo() {
  const { _id } = userState.userInfo;
  if (loaded.for === _id) return;
  await takeNewest(
    () => loaded,
    () => recordsOf(BackendApis.quickLinkNotificationInfo(), 'type'),
    (badges) => {
      userState.setQuickLinkNotificationInfo(badges);
      loaded = { for: _id };
    },
  );
}
