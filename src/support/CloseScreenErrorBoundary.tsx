import type { ReactNode } from 'react';
import { ErrorBoundary } from '../ui/ErrorBoundary';
import { LifeCycleHandler } from '../ui/LifeCycleHandler';
import { useLeaveAfterFailure } from '../ui/useLeaveAfterFailure';

/** Closes the screen with a message after an error. */
export function CloseScreenErrorBoundary({ children }: { children: ReactNode }) {
  const leave = useLeaveAfterFailure();
  return (
    <ErrorBoundary fallback={() => <LifeCycleHandler onMount={leave} withoutDependency />}>
      {children}
    </ErrorBoundary>
  );
}
