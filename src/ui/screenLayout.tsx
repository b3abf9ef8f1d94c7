import { createContext, type ReactNode, useContext, useState } from 'react';
import { ErrorBoundary } from './ErrorBoundary';
import { ScreenLoading } from './ScreenLoading';
import { ScreenMessage } from './ScreenMessage';
import { Suspense } from './Suspense';
import { retriesSoFar, useRetryAfterFailure } from './useRetryAfterFailure';

let attempts = 0;
const newAttempt = () => ({ number: ++attempts, retriesWhenAsked: retriesSoFar() });
const ScreenAttempt = createContext(0);

/**
 * Another number for every attempt to show the screen. Relay keeps the failure of a query: given this as `fetchKey` it
 * asks again after "다시 시도" and when the screen is opened anew.
 */
export const useScreenAttempt = () => useContext(ScreenAttempt);

function FailedScreen({
  retriesWhenAsked,
  onRetry,
}: {
  retriesWhenAsked: number;
  onRetry: () => void;
}) {
  useRetryAfterFailure(true, onRetry, retriesWhenAsked);
  return (
    <ScreenMessage
      title="화면을 불러오지 못했어요"
      text="잠시 후 다시 시도해 주세요."
      onRetry={onRetry}
    />
  );
}

function ScreenBoundary({ children }: { children: ReactNode }) {
  const [attempt, setAttempt] = useState(newAttempt);
  return (
    <ErrorBoundary
      fallback={(_error, reset) => (
        <FailedScreen
          retriesWhenAsked={attempt.retriesWhenAsked}
          onRetry={() => {
            setAttempt(newAttempt());
            reset();
          }}
        />
      )}
    >
      <ScreenAttempt.Provider value={attempt.number}>
        <Suspense fallback={<ScreenLoading />}>{children}</Suspense>
      </ScreenAttempt.Provider>
    </ErrorBoundary>
  );
}

/**
 * The `screenLayout` of every navigator: a screen that waits or fails then takes neither the tab bar nor its neighbours
 * along.
 */
export const screenLayout = ({ children }: { children: ReactNode }) => (
  <ScreenBoundary>{children}</ScreenBoundary>
);
