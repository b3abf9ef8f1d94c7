/*
 * Catches render errors of its children and replaces them with an invisible step that leaves the
 * screen as soon as it mounts, so the navigation happens after rendering, not during it.
 */
import type { ReactNode } from 'react';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { LifeCycleHandler } from '../ui/screens/LifeCycleHandler';
import { useLeaveAfterFailure } from '../ui/screens/useLeaveAfterFailure';

/** Closes the screen with a message after an error. */
export function CloseScreenErrorBoundary({ children }: { children: ReactNode }) {
  const leave = useLeaveAfterFailure();
  return (
    <ErrorBoundary fallback={() => <LifeCycleHandler onMount={leave} withoutDependency />}>
      {children}
    </ErrorBoundary>
  );
}
