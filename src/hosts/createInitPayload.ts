import { AppConfig } from '../config/AppConfig';
import type { LinkParams } from '../net/records/LinkParams';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';

/** Payload of the first message to a service's page, once that is ready. */
export const createInitPayload = () => ({
  userId: UserStore.userInfo._id,
  codePushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
  token: AuthStore.token,
});

/**
 * Returns the params of the link that led to a service. Those stored before a sign-up win, and are returned only once.
 */
export function takeLinkParams(params: LinkParams | undefined) {
  const { userIsFrom } = UserStore;
  UserStore.setUserIsFrom(undefined);
  return userIsFrom ?? params;
}
