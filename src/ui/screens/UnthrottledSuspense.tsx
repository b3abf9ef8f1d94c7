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
import { refetchUnpagedQuery } from '../loading/refetchUnpagedQuery';
import { useRefetchWhenStale } from '../loading/useRefetchWhenStale';

type Thenable = PromiseLike<unknown>;
type RelayOptions = Parameters<typeof useRelayLazyLoadQuery>[2];

const RerenderContext = createContext<(promise: Thenable) => void>(() => {});

interface Props {
  fallback?: ReactNode;
  children: ReactNode;
}

/**
 * A `Suspense` whose fallback disappears as soon as the content has loaded. React's own `Suspense` shows a fallback for
 * at least 300 ms.
 */
export function UnthrottledSuspense({ fallback, children }: Props) {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  // Prevents state updates before mounting, which React would warn about.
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

/** Makes the surrounding `UnthrottledSuspense` re-render as soon as the data of `useQueryHook` has loaded. */
const withRerender = <Hook extends (...args: never[]) => unknown>(useQueryHook: Hook) =>
  ((...args) => {
    const rerenderAfter = useContext(RerenderContext);
    try {
      // biome-ignore lint/correctness/useHookAtTopLevel: the hook is called in every render
      return useQueryHook(...args);
    } catch (promise) {
      if (typeof (promise as Thenable | undefined)?.then === 'function')
        rerenderAfter(promise as Thenable);
      throw promise;
    }
  }) as Hook;

const useQueryWithRerender = withRerender(useRelayLazyLoadQuery);

/**
 * Like Relay's `useLazyLoadQuery`, but also refetches stale data. For a component that renders its own loading and
 * error states, use `useRelayQuery`.
 */
export const useLazyLoadQuery = <Query extends OperationType>(
  query: GraphQLTaggedNode,
  variables: Query['variables'],
  { refetchKey, ...options }: RelayOptions & { refetchKey?: string | number } = {},
): Query['response'] => {
  const environment = useRelayEnvironment();
  useRefetchWhenStale(() => refetchUnpagedQuery(environment, query, variables), refetchKey);
  return useQueryWithRerender<Query>(query, variables, options);
};
export const usePreloadedQuery = withRerender(useRelayPreloadedQuery);
