import { useCallback, useRef } from 'react';
import { type GraphQLTaggedNode, type UseMutationConfig, useMutation } from 'react-relay';
import type { CacheConfig, MutationParameters } from 'relay-runtime';
import { leaveBreadcrumb, reportFailure } from '../platform/crashReporter';
import { type IdempotencyKey, sendIdempotent } from './idempotencyKeys';

/** `cacheConfig` contains the idempotency key. React Relay's types lack this option. */
type Options<Mutation extends MutationParameters> = UseMutationConfig<Mutation> & {
  cacheConfig?: CacheConfig;
};

/**
 * Like `useMutation`, but ignores further calls while a mutation is in flight.
 *
 * `confirmation` is the GraphQL type of a successful result. Any other type is reported as a failure.
 */
export function useGuardedMutation<Mutation extends MutationParameters>(
  document: GraphQLTaggedNode,
  name: string,
  confirmation: string,
) {
  const [commit, isInFlight] = useMutation<Mutation>(document);
  const isSending = useRef(false);
  const send = useCallback(
    (options: Options<Mutation>) => {
      if (isSending.current) return;
      isSending.current = true;
      commit({
        ...options,
        onCompleted: (response, errors) => {
          isSending.current = false;
          const [result] = Object.values(response as Record<string, { __typename: string } | null>);
          if (errors?.length || result?.__typename !== confirmation) {
            leaveBreadcrumb({ response, errors });
            reportFailure(new Error(`${name} failed`));
          }
          options.onCompleted?.(response, errors);
        },
        onError: (error) => {
          isSending.current = false;
          reportFailure(error);
          options.onError?.(error);
        },
      });
    },
    [commit, name, confirmation],
  );
  return [send, isInFlight] as const;
}

/** Like `sendIdempotent`, for a GraphQL mutation. */
export const mutateIdempotent = <Mutation extends MutationParameters>(
  send: (options: Options<Mutation>) => void,
  { variables, updater }: Pick<Options<Mutation>, 'variables' | 'updater'>,
) =>
  sendIdempotent(
    (_variables: typeof variables, id: IdempotencyKey) =>
      new Promise<Mutation['response'] | undefined>((resolve) =>
        send({
          variables,
          updater,
          cacheConfig: { transactionId: id.value },
          onCompleted: resolve,
          onError: () => resolve(undefined),
        }),
      ),
    variables,
  );
