import { type ReactNode, Suspense, useState } from 'react';
import { ErrorBoundary } from '../../ui/ErrorBoundary';
import { useScreenAttempt } from '../../ui/screenLayout';
import type { ItemPages } from './useItemPages';

export const noPages: ItemPages = {
  hasMore: false,
  isLoading: false,
  hasFailed: false,
  loadMore: () => {},
};

interface Props {
  /** Another list begins anew, also after a failure. */
  listKey: string;
  render: (pages: ItemPages) => ReactNode;
  /** Fetches the pages and hands them to the same function. Each attempt has to ask again. */
  children: (attempt: string) => ReactNode;
}

/** Draws a list also while its first page is on its way, and with a retry when that has failed. */
export function GuardedItemPages({ listKey, render, children }: Props) {
  const screenAttempt = useScreenAttempt();
  const [attempt, setAttempt] = useState(0);
  return (
    <ErrorBoundary
      fallback={render({ ...noPages, hasFailed: true, loadMore: () => setAttempt(attempt + 1) })}
      key={`${listKey} ${attempt}`}
    >
      <Suspense fallback={render({ ...noPages, isLoading: true })}>
        {children(`${screenAttempt} ${attempt}`)}
      </Suspense>
    </ErrorBoundary>
  );
}
