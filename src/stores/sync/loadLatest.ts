/**
 * Drops stale responses. A response is stale if the response to a later request has arrived before it, or if it may
 * lack a change that the user has made during the request. Use it for each request that replaces a value in a store.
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
/** For each stored value, the number of the request that returned it. Values changed on this device have none. */
const requestNumbers = new WeakMap<object, number>();

/** Call this after appending a page to a list, so that it doesn't count as a local change. */
export function copyFreshness(newList: object, previousList: object) {
  const requestNumber = requestNumbers.get(previousList);
  if (requestNumber) requestNumbers.set(newList, requestNumber);
}

/**
 * Stores the response unless it is stale. If the user has changed the stored value during the request, the response may
 * lack that change, so the request is repeated. To avoid the second request, pass `merge`. It adds the changes made
 * since `before` to the response. Returns whether the store is up to date.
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
