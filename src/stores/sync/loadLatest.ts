/**
 * Drops stale responses. Use this for requests that replace a value in a store.
 *
 * ```ts
 * const isLoaded = await loadLatest(
 *   () => userState.couponsInfo,
 *   fetchCoupons, // resolves to `undefined` after a failure
 *   userState.setCouponsInfo,
 * );
 * ```
 *
 * Replace the stored object at each change. `loadLatest` doesn't notice mutations.
 */

import { runInAction } from 'mobx';

let requestCount = 0;
/**
 * For each stored value, the number of the request that loaded it. Values that were changed on this device have no
 * number.
 */
const requestNumbers = new WeakMap<object, number>();

/**
 * Call this after adding a page to a loaded list, so that `loadLatest` doesn't mistake the longer list for a change by
 * the user.
 */
export function copyFreshness(newList: object, previousList: object) {
  const requestNumber = requestNumbers.get(previousList);
  if (requestNumber) requestNumbers.set(newList, requestNumber);
}

/**
 * Loads a value into a store. If the user changes the stored value during the request, `merge` adds the change to the
 * response. Without `merge`, the request is sent again. Returns whether the store is up to date.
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
