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
import type { GraphQLTaggedNode, OperationType } from 'relay-runtime';
import { refetchQuery } from './refetchQuery';
import { useRefetchWhenStale } from './useRefetchWhenStale';

type Thenable = PromiseLike<unknown>;
type RelayOptions = Parameters<typeof useRelayLazyLoadQuery>[2];

const RerenderContext = createContext<(promise: Thenable) => void>(() => {});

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
export function UnthrottledSuspense({ fallback, children }: Props) {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  // Inside a part that waits as well, it has never appeared: drawing that part makes another one.
  const isMounted = useRef(false);
  useLayoutEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  const rerenderAfter = useCallback((promise: Thenable) => {
    const rerenderIfMounted = () => isMounted.current && rerender();
    promise.then(rerenderIfMounted, rerenderIfMounted);
  }, []);
  return (
    <RerenderContext value={rerenderAfter}>
      <ReactSuspense fallback={fallback}>{children}</ReactSuspense>
    </RerenderContext>
  );
}

/** The same hook, whose answer wakes the `UnthrottledSuspense` around it. */
const withRerender = <Hook extends (...args: never[]) => unknown>(useQueryHook: Hook) =>
  ((...args) => {
    const rerenderAfter = useContext(RerenderContext);
    try {
      // biome-ignore lint/correctness/useHookAtTopLevel: it is called each time, and only what it throws passes here
      return useQueryHook(...args);
    } catch (promise) {
      if (typeof (promise as Thenable | undefined)?.then === 'function')
        rerenderAfter(promise as Thenable);
      throw promise;
    }
  }) as Hook;

const useQueryWithRerender = withRerender(useRelayLazyLoadQuery);

/**
 * That of Relay, whose answer is up to date again after a long time in the background and at another `refetchKey`. What is
 * there stays until the new answer has come; with another `fetchKey` a refusal would take it away.
 */
export const useLazyLoadQuery = <Query extends OperationType>(
  query: GraphQLTaggedNode,
  variables: Query['variables'],
  { refetchKey, ...options }: RelayOptions & { refetchKey?: string | number } = {},
): Query['response'] => {
  const environment = useRelayEnvironment();
  useRefetchWhenStale(() => refetchQuery(environment, query, variables), refetchKey);
  return useQueryWithRerender<Query>(query, variables, options);
};
export const usePreloadedQuery = withRerender(useRelayPreloadedQuery);
