import { useEffect } from 'react';
import { afterDialogs } from '../platform/dialogQueue';
import { type Greeting, GreetingStore } from '../stores/GreetingStore';

const settleMs = 1000;

/** For whoever draws a greeting: once it can't be drawn any more, the next one has its turn. */
export function useGreetingPlace(greeting: Greeting, canBeDrawn = true) {
  useEffect(
    () => (canBeDrawn ? () => GreetingStore.close(greeting) : undefined),
    [greeting, canBeDrawn],
  );
}

/**
 * Whether a greeting is to be seen. It is offered once it has been due for a moment: whoever signs in is often led on to
 * what they came for. For observers.
 */
export function useGreeting(greeting: Greeting, isDue: boolean): boolean {
  useEffect(() => {
    if (!isDue) return;
    let isStillDue = true;
    const timer = setTimeout(async () => {
      await afterDialogs();
      if (isStillDue) GreetingStore.offer(greeting);
    }, settleMs);
    return () => {
      isStillDue = false;
      clearTimeout(timer);
      // Nobody would draw what is still in line.
      if (GreetingStore.shown !== greeting) GreetingStore.close(greeting);
    };
  }, [greeting, isDue]);
  return GreetingStore.shown === greeting;
}
