/**
 * Drops responses for a previous user. Use this for responses that contain the user's own data.
 *
 * ```ts
 * const response = await ifSameSession(BackendApis.getUserCoupons());
 * ```
 */

import { AuthStore } from '../AuthStore';

/** Resolves to `undefined` if the session has changed since the call. */
export async function ifSameSession<Result>(request: Promise<Result>): Promise<Result | undefined> {
  const { token } = AuthStore;
  const response = await request;
  return AuthStore.token === token ? response : undefined;
}
