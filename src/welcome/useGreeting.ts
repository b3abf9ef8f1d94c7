import { useEffect } from 'react';
import { afterDialogs } from '../platform/dialogQueue';
import { type Greeting, GreetingStore } from '../stores/GreetingStore';

const settleMs = 1000;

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
    };
  }, [greeting, isDue]);
  return GreetingStore.shown === greeting;
}
