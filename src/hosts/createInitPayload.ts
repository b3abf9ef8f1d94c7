import { AppConfig } from '../config/AppConfig';
import type { LinkParams } from '../net/records/LinkParams';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';

/** What the page of a service learns of its visitor when it is ready. */
export const createInitPayload = () => ({
  userId: UserStore.userInfo._id,
  codePushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
  token: AuthStore.token,
});

/** The link that led to a service, also by way of a sign-up. That one is told once. */
export function takeLinkParams(params: LinkParams | undefined) {
  const { userIsFrom } = UserStore;
  UserStore.setUserIsFrom(undefined);
  return userIsFrom ?? params;
}

/** Makes an address new, so that nothing old is shown from a cache. */
export const createCacheBuster = () => Math.random().toString(36).slice(2, 10).padEnd(8, '0');

/** Fixed for one run of the application. */
const randomString = createCacheBuster();

/** The address of a service that has one page. */
export const buildServiceUrl = (base: string) => `${base}/?randomString=${randomString}`;

/**
 * The address of a page below a service's own. A path that would lead away from the service is dropped, and so is a
 * fragment: links give paths, and a fragment would be obeyed as if the page had written it.
 */
export function resolveServicePath(base: string, path: unknown): string {
  const url = `${base}${path ?? ''}`.split('#')[0]!;
  if (!URL.canParse(url) || new URL(url).origin !== new URL(base).origin) return base;
  return url;
}
