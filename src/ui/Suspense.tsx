import {
  createContext,
  type ReactNode,
  Suspense as ReactSuspense,
  useCallback,
  useContext,
  useLayoutEffect,
  useReducer,
  useRef,
} from 'react';
import {
  useRelayEnvironment,
  useLazyLoadQuery as useRelayLazyLoadQuery,
  usePreloadedQuery as useRelayPreloadedQuery,
} from 'react-relay';
import { renewQuery } from './renewQuery';
import { useRenewal } from './useRenewal';

type Answer = PromiseLike<unknown>;

const WaitingPart = createContext<(answer: Answer) => void>(() => {});

interface Props {
  /** Stands there while a part within waits for its data. */
  fallback?: ReactNode;
  children: ReactNode;
}

/**
 * React holds back what has waited until the placeholder has stood for 300 ms, so that not everything pops up by itself.
 * On a quick line that is most of the wait. What is drawn anew from outside is not held back: so each answer that a
 * query within waits for draws its part again.
 */
export function Suspense({ fallback, children }: Props) {
  const [, drawAgain] = useReducer((times: number) => times + 1, 0);
  // Inside a part that waits as well, it has never appeared: drawing that part makes another one.
  const isThere = useRef(false);
  useLayoutEffect(() => {
    isThere.current = true;
    return () => {
      isThere.current = false;
    };
  }, []);
  const waitFor = useCallback((answer: Answer) => {
    const wake = () => isThere.current && drawAgain();
    answer.then(wake, wake);
  }, []);
  return (
    <WaitingPart value={waitFor}>
      <ReactSuspense fallback={fallback}>{children}</ReactSuspense>
    </WaitingPart>
  );
}

/** The same hook, whose answer wakes the `Suspense` around it. */
const waking = <Hook extends (...values: never[]) => unknown>(useData: Hook) =>
  ((...values) => {
    const waitFor = useContext(WaitingPart);
    try {
      // biome-ignore lint/correctness/useHookAtTopLevel: it is called each time, and only what it throws passes here
      return useData(...values);
    } catch (answer) {
      if (typeof (answer as Answer | undefined)?.then === 'function') waitFor(answer as Answer);
      throw answer;
    }
  }) as Hook;

const useWakingQuery = waking(useRelayLazyLoadQuery);

export const useLazyLoadQuery: typeof useRelayLazyLoadQuery = (query, variables, options) => {
  const environment = useRelayEnvironment();
  useRenewal(() => renewQuery(environment, query, variables));
  return useWakingQuery(query, variables, options);
};
export const usePreloadedQuery = waking(useRelayPreloadedQuery);
