import { useQueryErrorResetBoundary } from '@tanstack/react-query';
import { createContext, type ReactNode, useContext, useState } from 'react';
import { ErrorBoundary } from './ErrorBoundary';
import { UnthrottledSuspense } from './UnthrottledSuspense';
import { getRetryCount, useSharedRetry } from './useSharedRetry';

let attempts = 0;
const createAttempt = () => ({ number: ++attempts, retriesAtRequest: getRetryCount() });
const AttemptContext = createContext({ number: 0, retriesAtRequest: 0 });

/**
 * Another number for every attempt to show the screen, or a section that failed. Relay keeps the failure of a query: given
 * this as `fetchKey` it asks again with every retry, and when the screen is opened anew.
 */
export const useFetchKey = () => useContext(AttemptContext).number;

interface Props {
  children: ReactNode;
  /** Keeps the place of a section that is waiting. */
  placeholder?: ReactNode;
  /** What stands in the place of one that failed; nothing by default. */
  renderFailure?: (onRetry: () => void) => ReactNode;
}

/** A section of a long screen waits and fails by itself. One that fails loads when the buyer tries anything again. */
export function SectionBoundary({ children, placeholder = null, renderFailure }: Props) {
  // The one around it until this section has failed: one that waits may be built anew, and would ask twice.
  const outerAttempt = useContext(AttemptContext);
  const [ownAttempt, setOwnAttempt] = useState<typeof outerAttempt>();
  const attempt = ownAttempt ?? outerAttempt;
  // `useSuspenseQuery` keeps a failure as well, until it is told that this is another attempt.
  const queryErrors = useQueryErrorResetBoundary();
  return (
    <ErrorBoundary
      fallback={(_error, reset) => (
        <FailedSection
          renderFailure={renderFailure}
          retriesAtRequest={attempt.retriesAtRequest}
          onRetry={() => {
            setOwnAttempt(createAttempt());
            queryErrors.reset();
            reset();
          }}
        />
      )}
    >
      <AttemptContext value={attempt}>
        <UnthrottledSuspense fallback={placeholder}>{children}</UnthrottledSuspense>
      </AttemptContext>
    </ErrorBoundary>
  );
}

function FailedSection({
  renderFailure,
  retriesAtRequest,
  onRetry,
}: Pick<Props, 'renderFailure'> & { retriesAtRequest: number; onRetry: () => void }) {
  useSharedRetry(true, onRetry, retriesAtRequest);
  return renderFailure?.(onRetry);
}

/** Opening a screen is an attempt of its own, also inside another screen. */
export function FetchKeyProvider({ children }: { children: ReactNode }) {
  const [attempt] = useState(createAttempt);
  return <AttemptContext value={attempt}>{children}</AttemptContext>;
}
