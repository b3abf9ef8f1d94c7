import { useEffect, useLayoutEffect, useRef } from 'react';

interface Props {
  onMount?: () => void;
  onLeave?: () => void;
  /** Calls before the frame that shows the handler instead of after it. */
  onLayoutEffect?: boolean;
  /** Calls once each, whatever new functions are given. Otherwise a new function counts as leaving and coming back. */
  withoutDependency?: boolean;
}

/**
 * Draws nothing and tells when it comes and goes. It stands where a section is waiting (`Suspense`) or has failed
 * (`ErrorBoundary`), so that the screen learns of it.
 */
export function LifeCycleHandler({
  onMount,
  onLeave,
  onLayoutEffect = false,
  withoutDependency = false,
}: Props) {
  const callbacks = useRef({ onMount, onLeave });
  callbacks.current = { onMount, onLeave };
  const useEffectHook = onLayoutEffect ? useLayoutEffect : useEffect;
  useEffectHook(
    () => {
      callbacks.current.onMount?.();
      return () => (withoutDependency ? callbacks.current.onLeave : onLeave)?.();
    },
    withoutDependency ? [] : [onMount, onLeave],
  );
  return null;
}
