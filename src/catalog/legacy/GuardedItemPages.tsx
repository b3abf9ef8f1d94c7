import { type ReactNode, useCallback, useState } from 'react';
import { ErrorBoundary } from '../../ui/ErrorBoundary';
import { Suspense } from '../../ui/Suspense';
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
  /** What it draws stays, with all that the buyer has scrolled, while the pages of another list load. */
  render: (pages: ItemPages) => ReactNode;
  /** Fetches the pages, tells of them (`useTellOfPages`) and draws nothing. Each attempt has to ask again. */
  children: (attempt: string, onPages: (pages: ItemPages) => void) => ReactNode;
}

/** Draws a list also while its first page is on its way, and with a retry when that has failed. */
export function GuardedItemPages({ listKey, render, children }: Props) {
  const screenAttempt = useScreenAttempt();
  const [attempt, setAttempt] = useState(0);
  const run = `${listKey} ${attempt}`;
  const [latest, setLatest] = useState({ run, pages: { ...noPages, isLoading: true } });
  const onPages = useCallback((pages: ItemPages) => setLatest({ run, pages }), [run]);
  return (
    <>
      <ErrorBoundary
        key={run}
        onError={() =>
          onPages({ ...noPages, hasFailed: true, loadMore: () => setAttempt(attempt + 1) })
        }
      >
        <Suspense>{children(`${screenAttempt} ${attempt}`, onPages)}</Suspense>
      </ErrorBoundary>
      {render(latest.run === run ? latest.pages : { ...noPages, isLoading: true })}
    </>
  );
}
