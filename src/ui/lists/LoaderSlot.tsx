import type { ReactNode } from 'react';
import { ErrorBoundary } from '../ErrorBoundary';
import { LifeCycleHandler } from '../LifeCycleHandler';
import { Suspense } from '../Suspense';

interface Props {
  handleLoading: () => void;
  handleLoadError: (error: unknown) => void;
  /** A list loader. It draws nothing, and neither does the slot when it fails. */
  children: ReactNode;
}

/** Tells the owner of a list loader when it waits and when it fails. */
export const LoaderSlot = ({ handleLoading, handleLoadError, children }: Props) => (
  <ErrorBoundary onError={handleLoadError}>
    <Suspense fallback={<LifeCycleHandler onMount={handleLoading} />}>{children}</Suspense>
  </ErrorBoundary>
);
