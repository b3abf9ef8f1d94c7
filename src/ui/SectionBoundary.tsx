import type { ReactNode } from 'react';
import { ErrorBoundary } from './ErrorBoundary';
import { Suspense } from './Suspense';

interface Props {
  children: ReactNode;
  /** Keeps the place of a section that is waiting. */
  placeholder?: ReactNode;
}

/** A section of a long screen waits and fails by itself: one that fails is left out. */
export const SectionBoundary = ({ children, placeholder = null }: Props) => (
  <ErrorBoundary>
    <Suspense fallback={placeholder}>{children}</Suspense>
  </ErrorBoundary>
);
