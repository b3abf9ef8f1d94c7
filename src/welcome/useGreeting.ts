import { useEffect, useState } from 'react';
import { afterDialogs } from '../platform/dialogQueue';
import { type AutoPopup, AutoPopupStore } from '../stores/AutoPopupStore';
import { UserStore } from '../stores/UserStore';

const settleMs = 1000;

/** For whoever draws a greeting: once it can't be drawn any more, the next one has its turn. */
export function useReleaseGreeting(greeting: AutoPopup, canBeDrawn = true) {
  useEffect(
    () => (canBeDrawn ? () => AutoPopupStore.close(greeting) : undefined),
    [greeting, canBeDrawn],
  );
}

/**
 * Whether a greeting is to be seen. It is offered once it has been due for a moment: whoever signs in is often led on to
 * what they came for. When a link leads to another screen, it makes room, and is offered again there if it is still due.
 * For observers.
 */
export function useGreeting(greeting: AutoPopup, isDue: boolean): boolean {
  const mayCome = AutoPopupStore.mayCome(greeting);
  const { currentScreenName } = UserStore;
  useReleaseGreeting(greeting, isDue);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another screen hides it
  useEffect(() => () => AutoPopupStore.close(greeting), [greeting, currentScreenName]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is offered again on the next screen
  useEffect(() => {
    if (!isDue || !mayCome) return;
    let isStillDue = true;
    const timer = setTimeout(async () => {
      await afterDialogs();
      if (isStillDue) AutoPopupStore.offer(greeting);
    }, settleMs);
    return () => {
      isStillDue = false;
      clearTimeout(timer);
    };
  }, [greeting, isDue, mayCome, currentScreenName]);
  return AutoPopupStore.shown === greeting;
}

/**
 * What a greeting shows, if anything is found for this buyer, and whether it is to be seen. Each time they come to where
 * it is due, it is looked for anew. For observers.
 */
export function useLoadedGreeting<Found>(
  greeting: AutoPopup,
  isDue: boolean,
  find: () => Promise<Found | undefined>,
) {
  const [found, setFound] = useState<Found>();
  const { _id, needsLogin } = UserStore.userInfo;
  const mayCome = AutoPopupStore.mayCome(greeting);
  useReleaseGreeting(greeting, isDue);

  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody else may find something else
  useEffect(() => {
    if (!isDue || !mayCome) return;
    let isStillDue = true;
    find().then((answer) => {
      if (answer === undefined || !isStillDue) return;
      setFound(answer);
      AutoPopupStore.offer(greeting);
    });
    return () => {
      isStillDue = false;
    };
  }, [greeting, isDue, mayCome, _id, needsLogin]);
  return { found, isShown: found !== undefined && AutoPopupStore.shown === greeting };
}
