import { useEffect, useState } from 'react';
import { afterDialogs } from '../platform/dialogQueue';
import { type AutoPopupName, AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';

const settleMs = 1000;

/** For whoever draws a popup: once it can't be drawn any more, the next one has its turn. */
export function useReleaseAutoPopup(popup: AutoPopupName, canBeShown = true) {
  useEffect(
    () => (canBeShown ? () => AutoPopupStore.close(popup) : undefined),
    [popup, canBeShown],
  );
}

/**
 * Whether a popup is to be seen. It is offered once it has been due for a moment: whoever signs in is often led on to
 * what they came for. When a link leads to another screen, it makes room, and is offered again there if it is still due.
 * For observers.
 */
export function useAutoPopup(popup: AutoPopupName, isRequested: boolean): boolean {
  const mayCome = AutoPopupStore.canShow(popup);
  const { currentScreenName } = UserStore;
  useReleaseAutoPopup(popup, isRequested);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another screen hides it
  useEffect(() => () => AutoPopupStore.close(popup), [popup, currentScreenName]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is offered again on the next screen
  useEffect(() => {
    if (!isRequested || !mayCome) return;
    let isStillRequested = true;
    const timer = setTimeout(async () => {
      await afterDialogs();
      if (isStillRequested) AutoPopupStore.enqueue(popup);
    }, settleMs);
    return () => {
      isStillRequested = false;
      clearTimeout(timer);
    };
  }, [popup, isRequested, mayCome, currentScreenName]);
  return AutoPopupStore.shown === popup;
}

/**
 * What a popup shows, if anything is found for this buyer, and whether it is to be seen. Each time they come to where
 * it is due, it is looked for anew. For observers.
 */
export function useLoadedAutoPopup<Content>(
  popup: AutoPopupName,
  isRequested: boolean,
  loadContent: () => Promise<Content | undefined>,
) {
  const [content, setContent] = useState<Content>();
  const { _id, needsLogin } = UserStore.userInfo;
  const mayCome = AutoPopupStore.canShow(popup);
  useReleaseAutoPopup(popup, isRequested);

  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody else may find something else
  useEffect(() => {
    if (!isRequested || !mayCome) return;
    let isStillRequested = true;
    loadContent().then((response) => {
      if (response === undefined || !isStillRequested) return;
      setContent(response);
      AutoPopupStore.enqueue(popup);
    });
    return () => {
      isStillRequested = false;
    };
  }, [popup, isRequested, mayCome, _id, needsLogin]);
  return { content, isShown: content !== undefined && AutoPopupStore.shown === popup };
}
