/**
 * Drops stale responses. Use this for each request that replaces a value in a store.
 *
 * ```ts
 * const isLoaded = await loadLatest(
 *   () => userState.couponsInfo,
 *   fetchCoupons, // resolves to `undefined` after a failure
 *   userState.setCouponsInfo,
 * );
 * ```
 *
 * The stored value has to be an object that is replaced at each change, never mutated.
 */

import { runInAction } from 'mobx';

let requestCount = 0;
/** Request numbers by stored value. Values changed on this device have none. */
const requestNumbers = new WeakMap<object, number>();

/** Appending a page to a list must not count as a local change. */
export function copyFreshness(newList: object, previousList: object) {
  const requestNumber = requestNumbers.get(previousList);
  if (requestNumber) requestNumbers.set(newList, requestNumber);
}

/**
 * Returns whether the store is up to date. `merge` adds local changes to the response, which avoids a second request.
 */
export async function loadLatest<Response, Stored extends object>(
  read: () => Stored,
  request: () => Promise<Response | undefined>,
  write: (response: Response) => void,
  merge?: (response: Response, before: Stored) => Response,
): Promise<boolean> {
  const before = read();
  const requestNumber = ++requestCount;
  const response = await request();
  if (response === undefined) return false;

  const storedRequestNumber = requestNumbers.get(read());
  const isChangedLocally = !storedRequestNumber && read() !== before;
  if (isChangedLocally && !merge) return loadLatest(read, request, write);
  const isStale = storedRequestNumber !== undefined && storedRequestNumber > requestNumber;
  if (isStale) return true;

  runInAction(() => write(isChangedLocally && merge ? merge(response, before) : response));
  requestNumbers.set(read(), requestNumber);
  return true;
}
