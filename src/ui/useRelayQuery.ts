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
import { retriesSoFar, useSharedRetry } from './useSharedRetry';

interface Options<Data> {
  /** Another key asks again, as far as the policy wants that. */
  fetchKey?: string | number;
  fetchPolicy?: 'store-or-network' | 'store-and-network' | 'network-only';
  /** Another one asks again as well, but what is there stays until the new answer has come. */
  occasion?: string | number;
  /** Brings what is there up to date by another query than the first, and gives whether that came. */
  renew?: (data: Data) => Promise<boolean>;
  /** Asks again by itself after a failure: for what begins on all phones at once, such as the deals of an hour. */
  insists?: boolean;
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
    occasion,
    renew,
    insists,
    onFailure,
  }: Options<Query['response']> = {},
): RelayQueryResult<Query['response']> {
  const environment = useRelayEnvironment();
  const isInFront = useFocusCheck();
  const navigation = useContext(NavigationContext);
  const { fragment } = getRequest(query);
  const asked = JSON.stringify([variables, fetchKey]);
  const [retried, setRetried] = useState({ asked: '', times: 0 });
  const isRetry = retried.asked === asked;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `asked` names all that belongs to it
  const request = useMemo(() => {
    if (!variables) return undefined;
    const operation = createOperationDescriptor(getRequest(query), variables);
    const isKnown =
      fetchPolicy !== 'network-only' &&
      !isRetry &&
      environment.check(operation).status === 'available';
    const root = {
      __id: ROOT_ID,
      __fragments: { [fragment.name]: operation.request.variables },
      __fragmentOwner: operation.request,
    };
    // On a slow phone the screen takes its time to be drawn. Meanwhile the request is on its way.
    const asking =
      isKnown && fetchPolicy === 'store-or-network'
        ? undefined
        : fetchQuery<Query>(environment, query, variables).toPromise();
    asking?.catch(() => {
      // Whoever waits for it hears that below.
    });
    return { operation, isKnown, asking, root, retriesWhenAsked: retriesSoFar() };
  }, [environment, asked, isRetry && retried.times]);

  const [latest, setLatest] = useState<{ request: object; hasFailed: boolean }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another function for a failure asks nothing anew
  useEffect(() => {
    if (!request) return;
    const kept = environment.retain(request.operation);
    let isWaiting = true;
    request.asking?.then(
      () => isWaiting && setLatest({ request, hasFailed: false }),
      (error: Error) => {
        if (!isWaiting) return;
        reportFailure(error);
        if (request.isKnown) return;
        // Nobody has asked for the further tries, nor wants to hear of each.
        if (isInFront() && !(insists && isRetry)) onFailure?.();
        setLatest({ request, hasFailed: true });
      },
    );
    return () => {
      isWaiting = false;
      kept.dispose();
    };
  }, [environment, request]);

  const settled = latest?.request === request ? latest : undefined;
  const hasFailed = settled?.hasFailed ?? false;
  const isThere = request?.isKnown || settled?.hasFailed === false;
  const data: Query['response'] | null = useFragment(
    fragment as never,
    (isThere ? request?.root : null) as never,
  );
  const times = (isRetry ? retried.times : 0) + 1;
  const retry = () => setRetried({ asked, times });
  useSharedRetry(hasFailed, retry, request?.retriesWhenAsked ?? 0);
  useRefetchWhenStale(async () => {
    if (hasFailed) retry();
    if (hasFailed || !variables) return true;
    return renew && data ? renew(data) : refetchQuery(environment, query, variables);
  }, occasion);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each failure has one pause
  useEffect(() => {
    if (!hasFailed || !insists) return;
    let stopListening: (() => void) | undefined;
    const pause = setTimeout(() => {
      // Nobody needs it under another screen.
      if (isInFront()) retry();
      else stopListening = navigation?.addListener('focus', retry);
    }, backoffDelay(times));
    return () => {
      clearTimeout(pause);
      stopListening?.();
    };
  }, [hasFailed]);
  return { data: data ?? undefined, hasFailed, retry };
}
