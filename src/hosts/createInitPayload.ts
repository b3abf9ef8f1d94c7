import { AppConfig } from '../config/AppConfig';
import type { LinkParams } from '../net/records/LinkParams';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';

/** Returns the payload of the first message to a service's page. */
export const createInitPayload = () => ({
  userId: UserStore.userInfo._id,
  codePushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
  token: AuthStore.token,
});

/** Prefers the link params that were stored before the sign-up. */
export function takeLinkParams(params: LinkParams | undefined) {
  const { userIsFrom } = UserStore;
  UserStore.setUserIsFrom(undefined);
  return userIsFrom ?? params;
}
