/*
 * Wraps content in an error boundary whose fallback shows a failure toast and then closes the
 * screen.
 */
import type { ReactNode } from 'react';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { toastFailure } from '../stores/user/toast';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { LifeCycleHandler } from '../ui/LifeCycleHandler';

/** Closes the screen, and says why, where its product cannot be had. */
export function LeaveOnFailure({ children }: { children: ReactNode }) {
  const closeScreen = useCloseScreen();
  // Passed to `onMount` and not called in the fallback itself, because navigation is a side effect
  // that doesn't belong in rendering.
  const leave = () => {
    toastFailure();
    closeScreen();
  };
  return (
    <ErrorBoundary fallback={() => <LifeCycleHandler onMount={leave} withoutDependency />}>
      {children}
    </ErrorBoundary>
  );
}
