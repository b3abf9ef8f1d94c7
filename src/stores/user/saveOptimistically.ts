import type { ServiceResponse } from '../../net/service';
import { isSuccess } from '../../net/unwrap';
import { AuthStore } from '../AuthStore';
import { type Difference, findDifferences, hasSamePath, rollBack } from '../sync/differences';
import { refetchUserInfo } from './loadUserInfo';
import { userState } from './userState';

/** Creates a function that shows a change at once and rolls it back after a failure. */
export function createOptimisticSaver<Value>(read: () => Value, write: (value: Value) => void) {
  /** Changes whose outcome is unknown, the latest last. */
  let pendingChanges: readonly Difference[] = [];
  const findReplacement = (change: Difference) =>
    pendingChanges
      .slice(pendingChanges.indexOf(change) + 1)
      .find((later) => hasSamePath(later, change));

  return async (
    applyChange: () => Promise<ServiceResponse | undefined>,
    acceptedStatus?: number,
  ): Promise<boolean | undefined> => {
    const { token } = AuthStore;
    const before = read();
    const request = applyChange();
    const changes = findDifferences(before, read());
    pendingChanges = [...pendingChanges, ...changes];
    const getRolledBack = () =>
      rollBack(
        changes.filter((change) => !findReplacement(change)),
        read(),
      );
    const isShown = () => !changes.length || getRolledBack() !== read();
    const hasReplacement = () => changes.some(findReplacement);

    const response = await request;
    let isSaved = acceptedStatus ? response?.status === acceptedStatus : isSuccess(response);
    // An unsaved choice also counts as replaced if the user has deleted the chosen record.
    let isReplaced = isSaved ? hasReplacement() : !isShown();
    if (!response && !isReplaced) {
      isSaved = (await refetchUserInfo()) === 200 && isShown();
      isReplaced = hasReplacement();
    }
    const isSameSession = AuthStore.token === token;
    if (!isSaved && isSameSession) {
      write(getRolledBack());
      // If the later change fails too, this one must not reappear.
      for (const change of changes) {
        const replacement = findReplacement(change);
        if (replacement) replacement.before = change.before;
      }
    }
    pendingChanges = pendingChanges.filter((each) => !changes.includes(each));
    return isReplaced || !isSameSession ? undefined : isSaved;
  };
}

/**
 * Returns whether the backend has saved the change, or `undefined` if the user has replaced the change or the session has
 * changed. Without a response, the reloaded record shows whether the change was saved.
 *
 * `applyChange` has to change the user's record and return the request.
 */
export const saveOptimistically = createOptimisticSaver(
  () => userState.userInfo,
  userState.setUserInfo,
);
