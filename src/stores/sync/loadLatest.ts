import { runInAction } from 'mobx';

let requestCount = 0;
/**
 * When an answer was asked for that a store holds. What this phone has changed since is another object, and has no entry.
 */
const requestNumbers = new WeakMap<object, number>();

/** A list that has only grown is no change: it is as new as it was before. */
export function copyFreshness(newList: object, previousList: object) {
  const requestNumber = requestNumbers.get(previousList);
  if (requestNumber) requestNumbers.set(newList, requestNumber);
}

/**
 * Brings an answer into a store, unless a newer word has come since it was asked for: another answer, or a change on this
 * phone. Nobody knows whether the answer knows of such a change, so it is asked for once more, unless `merge` brings it in
 * step with what has become of `before`. Gives whether the store is up to date; `request` gives nothing when it fails.
 * Whoever changes what is read makes another object of it.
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
  const latestRequestNumber = requestNumbers.get(read());
  const isChangedLocally = !latestRequestNumber && read() !== before;
  if (isChangedLocally && !merge) return loadLatest(read, request, write);
  if (latestRequestNumber && latestRequestNumber > requestNumber) return true;
  runInAction(() => write(isChangedLocally ? merge!(response, before) : response));
  requestNumbers.set(read(), requestNumber);
  return true;
}
