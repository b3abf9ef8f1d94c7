import { useEffect, useState } from 'react';
import { afterDialogs } from '../platform/dialogQueue';
import { type AutoPopup, AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';

const settleMs = 1000;

/** For whoever draws a greeting: once it can't be drawn any more, the next one has its turn. */
export function useReleaseGreeting(greeting: AutoPopup, canBeShown = true) {
  useEffect(
    () => (canBeShown ? () => AutoPopupStore.close(greeting) : undefined),
    [greeting, canBeShown],
  );
}

/**
 * Whether a greeting is to be seen. It is offered once it has been due for a moment: whoever signs in is often led on to
 * what they came for. When a link leads to another screen, it makes room, and is offered again there if it is still due.
 * For observers.
 */
export function useGreeting(greeting: AutoPopup, isRequested: boolean): boolean {
  const mayCome = AutoPopupStore.canShow(greeting);
  const { currentScreenName } = UserStore;
  useReleaseGreeting(greeting, isRequested);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another screen hides it
  useEffect(() => () => AutoPopupStore.close(greeting), [greeting, currentScreenName]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is offered again on the next screen
  useEffect(() => {
    if (!isRequested || !mayCome) return;
    let isStillRequested = true;
    const timer = setTimeout(async () => {
      await afterDialogs();
      if (isStillRequested) AutoPopupStore.enqueue(greeting);
    }, settleMs);
    return () => {
      isStillRequested = false;
      clearTimeout(timer);
    };
  }, [greeting, isRequested, mayCome, currentScreenName]);
  return AutoPopupStore.shown === greeting;
}

/**
 * What a greeting shows, if anything is found for this buyer, and whether it is to be seen. Each time they come to where
 * it is due, it is looked for anew. For observers.
 */
export function useLoadedGreeting<Content>(
  greeting: AutoPopup,
  isRequested: boolean,
  loadContent: () => Promise<Content | undefined>,
) {
  const [content, setContent] = useState<Content>();
  const { _id, needsLogin } = UserStore.userInfo;
  const mayCome = AutoPopupStore.canShow(greeting);
  useReleaseGreeting(greeting, isRequested);

  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody else may find something else
  useEffect(() => {
    if (!isRequested || !mayCome) return;
    let isStillRequested = true;
    loadContent().then((response) => {
      if (response === undefined || !isStillRequested) return;
      setContent(response);
      AutoPopupStore.enqueue(greeting);
    });
    return () => {
      isStillRequested = false;
    };
  }, [greeting, isRequested, mayCome, _id, needsLogin]);
  return { content, isShown: content !== undefined && AutoPopupStore.shown === greeting };
}
