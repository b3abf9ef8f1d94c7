import { useEffect, useLayoutEffect, useRef } from 'react';

interface Props {
  onMount?: () => void;
  onLeave?: () => void;
  /** Runs the callbacks before the frame is shown. */
  onLayoutEffect?: boolean;
  /** Calls `onMount` and `onLeave` only once, even if a re-render passes new functions. */
  withoutDependency?: boolean;
}

/** Reports when it mounts and unmounts. As a `Suspense` fallback, it reports when loading starts and ends. */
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
