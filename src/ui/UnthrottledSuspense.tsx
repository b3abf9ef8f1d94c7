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
  fallback?: ReactNode;
  children: ReactNode;
}

/**
 * A `Suspense` that shows its content as soon as the content has loaded. React shows a fallback for at least 300 ms,
 * unless the boundary is re-rendered. So each response to a query hook of this file re-renders the boundary.
 */
export function UnthrottledSuspense({ fallback, children }: Props) {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  // If an outer boundary suspends too, this component never mounts, and React creates a new one later.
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

/** Returns a hook that also re-renders the `UnthrottledSuspense` around it when the response has arrived. */
const withRerender = <Hook extends (...args: never[]) => unknown>(useQueryHook: Hook) =>
  ((...args) => {
    const rerenderAfter = useContext(RerenderContext);
    try {
      // biome-ignore lint/correctness/useHookAtTopLevel: called in every render, `try` only catches what it throws
      return useQueryHook(...args);
    } catch (promise) {
      if (typeof (promise as Thenable | undefined)?.then === 'function')
        rerenderAfter(promise as Thenable);
      throw promise;
    }
  }) as Hook;

const useQueryWithRerender = withRerender(useRelayLazyLoadQuery);

/**
 * Relay's `useLazyLoadQuery`, which also refetches when the user returns to the app after 30 minutes or more, and when
 * `refetchKey` changes. The old data stays visible during the refetch, and if the refetch fails.
 *
 * For a component that renders its own loading and error states, use `useRelayQuery`.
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
