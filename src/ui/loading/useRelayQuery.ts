import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useMemo, useState } from 'react';
import { useFragment, useRelayEnvironment } from 'react-relay';
import {
  createOperationDescriptor,
  fetchQuery,
  type GraphQLTaggedNode,
  getRequest,
  type OperationType,
  ROOT_ID,
} from 'relay-runtime';
import { backoffDelay } from '../../platform/backoffDelay';
import { reportFailure } from '../../platform/crashReporter';
import { useFocusCheck } from '../hooks/useFocusCheck';
import { refetchUnpagedQuery } from './refetchUnpagedQuery';
import { useRefetchWhenStale } from './useRefetchWhenStale';
import { getRetryCount, useSharedRetry } from './useSharedRetry';

interface Options<Data> {
  /** A new key sends the query again, if `fetchPolicy` allows it. */
  fetchKey?: string | number;
  fetchPolicy?: 'store-or-network' | 'store-and-network' | 'network-only';
  /** A new key refetches the query. The old data stays until the response has arrived. */
  refetchKey?: string | number;
  /** Replaces the default refetch. Returns whether the refetch succeeded. */
  refetch?: (data: Data) => Promise<boolean>;
  /** Retries a failed query with backoff. Use this option for queries that all devices send at the same moment. */
  retries?: boolean;
  /** Called only while the screen is focused. */
  onFailure?: () => void;
}

export interface RelayQueryResult<Data> {
  data?: Data;
  hasFailed: boolean;
  retry: () => void;
}

/**
 * Loads a query for a component that renders its own loading and error states. If the component should suspend, use
 * `useLazyLoadQuery`.
 *
 * Without `variables`, no request is sent.
 */
export function useRelayQuery<Query extends OperationType>(
  query: GraphQLTaggedNode,
  variables: Query['variables'] | undefined,
  {
    fetchKey,
    fetchPolicy = 'store-or-network',
    refetchKey,
    refetch,
    retries,
    onFailure,
  }: Options<Query['response']> = {},
): RelayQueryResult<Query['response']> {
  const environment = useRelayEnvironment();
  const isFocused = useFocusCheck();
  const navigation = useContext(NavigationContext);
  const { fragment } = getRequest(query);
  const requestKey = JSON.stringify([variables, fetchKey]);
  const [lastRetry, setLastRetry] = useState({ requestKey: '', retryCount: 0 });
  const isRetry = lastRetry.requestKey === requestKey;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `requestKey` stands for `variables` and `fetchKey`
  const request = useMemo(() => {
    if (!variables) return undefined;
    const operation = createOperationDescriptor(getRequest(query), variables);
    const isCached =
      fetchPolicy !== 'network-only' &&
      !isRetry &&
      environment.check(operation).status === 'available';
    const rootRef = {
      __id: ROOT_ID,
      __fragments: { [fragment.name]: operation.request.variables },
      __fragmentOwner: operation.request,
    };
    // Sends the query during the render. On a slow phone, an effect would send the query much later.
    const response =
      isCached && fetchPolicy === 'store-or-network'
        ? undefined
        : fetchQuery<Query>(environment, query, variables).toPromise();
    response?.catch(() => {
      // The effect below handles the error.
    });
    return { operation, isCached, response, rootRef, retriesAtRequest: getRetryCount() };
  }, [environment, requestKey, isRetry && lastRetry.retryCount]);

  const [outcome, setOutcome] = useState<{ request: object; hasFailed: boolean }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `onFailure` must not restart this effect
  useEffect(() => {
    if (!request) return;
    const retained = environment.retain(request.operation);
    let isActive = true;
    request.response?.then(
      () => isActive && setOutcome({ request, hasFailed: false }),
      (error: Error) => {
        if (!isActive) return;
        reportFailure(error);
        if (request.isCached) return;
        // With `retries`, `onFailure` is called only for the first failure.
        if (isFocused() && !(retries && isRetry)) onFailure?.();
        setOutcome({ request, hasFailed: true });
      },
    );
    return () => {
      isActive = false;
      retained.dispose();
    };
  }, [environment, request]);

  const currentOutcome = outcome?.request === request ? outcome : undefined;
  const hasFailed = currentOutcome?.hasFailed ?? false;
  const hasData = request?.isCached || currentOutcome?.hasFailed === false;
  const data: Query['response'] | null = useFragment(
    fragment as never,
    (hasData ? request?.rootRef : null) as never,
  );
  const retryCount = (isRetry ? lastRetry.retryCount : 0) + 1;
  const retry = () => setLastRetry({ requestKey, retryCount });
  useSharedRetry(hasFailed, retry, request?.retriesAtRequest ?? 0);
  useRefetchWhenStale(async () => {
    if (hasFailed) retry();
    if (hasFailed || !variables) return true;
    return refetch && data ? refetch(data) : refetchUnpagedQuery(environment, query, variables);
  }, refetchKey);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of `hasFailed` may restart the timer
  useEffect(() => {
    if (!hasFailed || !retries) return;
    let stopListening: (() => void) | undefined;
    const timer = setTimeout(() => {
      // The retry waits until the screen is focused.
      if (isFocused()) retry();
      else stopListening = navigation?.addListener('focus', retry);
    }, backoffDelay(retryCount));
    return () => {
      clearTimeout(timer);
      stopListening?.();
    };
  }, [hasFailed]);
  return { data: data ?? undefined, hasFailed, retry };
}
