import { useEffect, useLayoutEffect, useRef } from 'react';

interface Props {
  onMount?: () => void;
  onLeave?: () => void;
  /** Runs the callbacks before the frame is shown. */
  onLayoutEffect?: boolean;
  /** Otherwise a re-render with new functions calls `onLeave` and `onMount` again. */
  withoutDependency?: boolean;
}

/** In the fallback of a `Suspense`, `onMount` means that a section is loading. */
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
