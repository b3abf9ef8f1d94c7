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
import { backoffDelay } from '../platform/backoffDelay';
import { reportFailure } from '../platform/crashReporter';
import { refetchQuery } from './refetchQuery';
import { useFocusCheck } from './useFocusCheck';
import { useRefetchWhenStale } from './useRefetchWhenStale';
import { getRetryCount, useSharedRetry } from './useSharedRetry';

interface Options<Data> {
  /** Another key asks again, as far as the policy wants that. */
  fetchKey?: string | number;
  fetchPolicy?: 'store-or-network' | 'store-and-network' | 'network-only';
  /** Another one asks again as well, but what is there stays until the new answer has come. */
  refetchKey?: string | number;
  /** Brings what is there up to date by another query than the first, and gives whether that came. */
  refetch?: (data: Data) => Promise<boolean>;
  /** Asks again by itself after a failure: for what begins on all phones at once, such as the deals of an hour. */
  retries?: boolean;
  /** Runs unless the user has gone on to another screen. */
  onFailure?: () => void;
}

export interface RelayQueryResult<Data> {
  /** Nothing until the answer is there. */
  data?: Data;
  hasFailed: boolean;
  retry: () => void;
}

/**
 * As `useLazyLoadQuery`, for a component that draws something while it waits and after a failure. Without variables it
 * asks for nothing yet.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: `requestKey` names all that belongs to it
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
    // On a slow phone the screen takes its time to be drawn. Meanwhile the request is on its way.
    const response =
      isCached && fetchPolicy === 'store-or-network'
        ? undefined
        : fetchQuery<Query>(environment, query, variables).toPromise();
    response?.catch(() => {
      // Whoever waits for it hears that below.
    });
    return { operation, isCached, response, rootRef, retriesAtRequest: getRetryCount() };
  }, [environment, requestKey, isRetry && lastRetry.retryCount]);

  const [outcome, setOutcome] = useState<{ request: object; hasFailed: boolean }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another function for a failure asks nothing anew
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
        // Nobody has asked for the further tries, nor wants to hear of each.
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
    return refetch && data ? refetch(data) : refetchQuery(environment, query, variables);
  }, refetchKey);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure has one pause
  useEffect(() => {
    if (!hasFailed || !retries) return;
    let stopListening: (() => void) | undefined;
    const timer = setTimeout(() => {
      // Nobody needs it under another screen.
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
