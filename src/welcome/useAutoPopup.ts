import { useEffect, useState } from 'react';
import { reportFailure } from '../platform/crashReporter';
import { type AutoPopupName, AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';

const settleMs = 1000;

/** Closes the popup on unmount, and when `canBeShown` becomes `false`. */
function useAutoPopupCleanup(popup: AutoPopupName, canBeShown = true) {
  useEffect(
    () => (canBeShown ? () => AutoPopupStore.close(popup) : undefined),
    [popup, canBeShown],
  );
}

/**
 * Opens the popup after a short delay, because signing in often opens another screen. While `isLoading`, less important
 * popups wait for this one. Use this hook in an `observer`.
 */
export function useAutoPopup(
  popup: AutoPopupName,
  isRequested: boolean,
  isLoading = false,
): boolean {
  const mayCome = AutoPopupStore.canShow(popup);
  const { currentScreenName } = UserStore;
  useAutoPopupCleanup(popup, isRequested || isLoading);
  // biome-ignore lint/correctness/useExhaustiveDependencies: closes when the screen changes
  useEffect(() => () => AutoPopupStore.close(popup), [popup, currentScreenName]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the popup is queued again when the screen changes
  useEffect(() => {
    if (!(isRequested || isLoading) || !mayCome) return;
    AutoPopupStore.expect(popup, currentScreenName);
    if (!isRequested) return;
    const timer = setTimeout(() => AutoPopupStore.enqueue(popup, currentScreenName), settleMs);
    return () => clearTimeout(timer);
  }, [popup, isRequested, isLoading, mayCome, currentScreenName]);
  return AutoPopupStore.shown === popup;
}

/**
 * Loads the popup's content, then opens the popup if the user is still on the same screen. Use this hook in an
 * `observer`.
 */
export function useLoadedAutoPopup<Content>(
  popup: AutoPopupName,
  isRequested: boolean,
  loadContent: () => Promise<Content | undefined>,
) {
  const [content, setContent] = useState<Content>();
  const { _id, needsLogin } = UserStore.userInfo;
  const mayCome = AutoPopupStore.canShow(popup);
  useAutoPopupCleanup(popup, isRequested);

  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads for another user
  useEffect(() => {
    if (!isRequested || !mayCome) return;
    let isStillRequested = true;
    // Remembers the screen, because `currentScreenName` can change before React runs the cleanup.
    const { currentScreenName } = UserStore;
    AutoPopupStore.expect(popup, currentScreenName);
    loadContent()
      .catch(reportFailure)
      .then((response) => {
        if (!isStillRequested) return;
        if (!response) return AutoPopupStore.close(popup);
        setContent(response);
        AutoPopupStore.enqueue(popup, currentScreenName);
      });
    return () => {
      isStillRequested = false;
    };
  }, [popup, isRequested, mayCome, _id, needsLogin]);
  return { content, isShown: content !== undefined && AutoPopupStore.shown === popup };
}
