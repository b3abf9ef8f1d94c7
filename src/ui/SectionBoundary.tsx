import { useQueryErrorResetBoundary } from '@tanstack/react-query';
import { createContext, type ReactNode, useContext, useState } from 'react';
import { ErrorBoundary } from './ErrorBoundary';
import { UnthrottledSuspense } from './UnthrottledSuspense';
import { getRetryCount, useSharedRetry } from './useSharedRetry';

let attempts = 0;
const createAttempt = () => ({ number: ++attempts, retriesAtRequest: getRetryCount() });
const AttemptContext = createContext({ number: 0, retriesAtRequest: 0 });

/**
 * Returns a `fetchKey` for Relay queries. The key changes when the section is retried and when the screen is opened
 * again. With the same key, Relay would throw the previous error again.
 */
export const useFetchKey = () => useContext(AttemptContext).number;

interface Props {
  children: ReactNode;
  /** Shown while the section loads. */
  placeholder?: ReactNode;
  /** Rendered if the section fails. By default, a failed section disappears. */
  renderFailure?: (onRetry: () => void) => ReactNode;
}

/**
 * Lets a section of a screen load and fail independently of the others. A failed section is also retried when the user
 * retries or refreshes a list.
 */
export function SectionBoundary({ children, placeholder = null, renderFailure }: Props) {
  // Until this section fails, it uses the outer fetch key. React may remount a section that suspends, and a new key
  // would repeat the request.
  const outerAttempt = useContext(AttemptContext);
  const [ownAttempt, setOwnAttempt] = useState<typeof outerAttempt>();
  const attempt = ownAttempt ?? outerAttempt;
  // `useSuspenseQuery` throws its previous error until this is reset.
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

/** Gives each opened screen its own fetch key, even inside another screen. */
export function FetchKeyProvider({ children }: { children: ReactNode }) {
  const [attempt] = useState(createAttempt);
  return <AttemptContext value={attempt}>{children}</AttemptContext>;
}
