import { useQueryErrorResetBoundary } from '@tanstack/react-query';
import { createContext, type ReactNode, useContext, useState } from 'react';
import { getRetryCount, useSharedRetry } from '../loading/useSharedRetry';
import { ErrorBoundary } from './ErrorBoundary';
import { UnthrottledSuspense } from './UnthrottledSuspense';

let attempts = 0;
const createAttempt = () => ({ number: ++attempts, retriesAtRequest: getRetryCount() });
const AttemptContext = createContext({ number: 0, retriesAtRequest: 0 });

/**
 * Returns a `fetchKey` for Relay queries, which changes with each retry. With the same key, Relay would throw the
 * previous error again.
 */
export const useFetchKey = () => useContext(AttemptContext).number;

interface Props {
  children: ReactNode;
  placeholder?: ReactNode;
  /** By default, a failed section disappears. */
  renderFailure?: (onRetry: () => void) => ReactNode;
}

/** Lets a section load and fail independently of the rest of the screen. */
export function SectionBoundary({ children, placeholder = null, renderFailure }: Props) {
  // React may mount a loading section twice. Both mounts need the same fetch key, so that they share one request.
  const outerAttempt = useContext(AttemptContext);
  const [ownAttempt, setOwnAttempt] = useState<typeof outerAttempt>();
  const attempt = ownAttempt ?? outerAttempt;
  // `useSuspenseQuery` throws its previous error until `queryErrors.reset` is called.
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

/** Gives each opened screen its own fetch key, so that a reopened screen doesn't show the previous error. */
export function FetchKeyProvider({ children }: { children: ReactNode }) {
  const [attempt] = useState(createAttempt);
  return <AttemptContext value={attempt}>{children}</AttemptContext>;
}
