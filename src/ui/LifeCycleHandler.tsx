import { useEffect, useLayoutEffect, useRef } from 'react';

interface Props {
  onMount?: () => void;
  onLeave?: () => void;
  /** Runs the callbacks before the frame is shown, not after it. */
  onLayoutEffect?: boolean;
  /** Calls each callback only once. Otherwise a re-render with new functions calls `onLeave` and `onMount` again. */
  withoutDependency?: boolean;
}

/**
 * Calls `onMount` when it mounts and `onLeave` when it unmounts. In the fallback of a `Suspense` or `ErrorBoundary`,
 * this tells the screen that a section is loading or has failed.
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
