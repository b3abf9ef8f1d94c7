import { type ReactNode, useCallback, useState } from 'react';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ErrorBoundary } from '../../ui/ErrorBoundary';
import type { PagedList } from '../../ui/lists/PagedList';
import { Suspense } from '../../ui/Suspense';
import { useScreenAttempt } from '../../ui/screenLayout';

export const noPages: PagedList<LegacyItem> = {
  state: 'loading',
  loadMore: () => {},
  retry: () => {},
};

interface Props {
  /** Another list begins anew, also after a failure. */
  listKey: string;
  /** What it draws stays, with all that the buyer has scrolled, while the pages of another list load. */
  render: (pages: PagedList<LegacyItem>) => ReactNode;
  /** Fetches the pages, tells of them (`useTellOfPages`) and draws nothing. Each attempt has to ask again. */
  children: (attempt: string, onPages: (pages: PagedList<LegacyItem>) => void) => ReactNode;
}

/** Draws a list also while its first page is on its way, and with a retry when that has failed. */
export function GuardedItemPages({ listKey, render, children }: Props) {
  const screenAttempt = useScreenAttempt();
  const [attempt, setAttempt] = useState(0);
  const run = `${listKey} ${attempt}`;
  const [latest, setLatest] = useState({ run, pages: noPages });
  const onPages = useCallback((pages: PagedList<LegacyItem>) => setLatest({ run, pages }), [run]);
  return (
    <>
      <ErrorBoundary
        key={run}
        onError={() =>
          onPages({ ...noPages, state: 'failed', retry: () => setAttempt(attempt + 1) })
        }
      >
        <Suspense>{children(`${screenAttempt} ${attempt}`, onPages)}</Suspense>
      </ErrorBoundary>
      {render(latest.run === run ? latest.pages : noPages)}
    </>
  );
}
