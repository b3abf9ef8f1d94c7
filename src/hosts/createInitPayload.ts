import { AppConfig } from '../config/AppConfig';
import type { LinkParams } from '../net/records/LinkParams';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';

/** Returns data about the user and the app for a service's page. */
export const createInitPayload = () => ({
  userId: UserStore.userInfo._id,
  codePushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
  token: AuthStore.token,
});

/** Returns the stored link params, and deletes them. If none are stored, returns `params`. */
export function takeLinkParams(params: LinkParams | undefined) {
  const { userIsFrom } = UserStore;
  UserStore.setUserIsFrom(undefined);
  return userIsFrom ?? params;
}
