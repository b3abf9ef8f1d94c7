/**
 * Relay's environment for GraphQL. A query fails if an error removes a top-level field or a product's price. Otherwise,
 * missing data would look like an empty result.
 *
 * Components use `ui/useRelayQuery`. Other code uses `fetchQuery(getRelayEnvironment(), query, variables)`.
 */

import {
  type CacheConfig,
  type GraphQLResponse,
  Network,
  Observable,
  RecordSource,
  type RequestParameters,
  Store,
  type Variables,
} from 'relay-runtime';
import { reportFailure } from '../platform/crashReporter';
import { fetchFromApiGateway } from './apiGateway';
import { forgetIdempotencyKeys } from './idempotencyKeys';
import { LocalOverridesEnvironment } from './LocalOverridesEnvironment';
import { requestSession } from './requestSession';
import { idempotencyHeader } from './service';

interface ResponseWithErrors {
  data?: Record<string, unknown> | null;
  errors?: { message?: string; path?: (string | number)[] }[];
}

/** Queries work without these fields. */
const optionalFields = ['holidays'];

/** A failed top-level field is `null`, which would look like an empty result. */
const hasFailed = ({ data, errors }: ResponseWithErrors) =>
  Boolean(errors?.length) &&
  Object.entries(data ?? {}).some(
    ([field, value]) => value === null && !optionalFields.includes(field),
  );

/** Thrown if a product has loaded without the price. */
export class MissingPriceError extends Error {}

/** Returns the first step of `path` that is missing in `data`. An error in a non-null field also removes the parent. */
function findMissingStep(data: unknown, path: readonly (string | number)[]) {
  let node = data;
  for (const step of path) {
    node = (node as Record<string, unknown> | null | undefined)?.[step];
    if (node == null) return step;
  }
  return undefined;
}

/**
 * Without a deal's price, the product would be sold at the higher regular price. Lists ignore such errors, because the
 * product page loads the price again.
 */
const lacksPrice = ({ data, errors = [] }: ResponseWithErrors) =>
  errors.some(({ path = [] }) => {
    const index = path.indexOf('variantGroups');
    const isInList = path.slice(0, index).some((step) => typeof step === 'number');
    return index >= 0 && !isInList && /variant|price/i.test(String(findMissingStep(data, path)));
  });

async function fetchResult(
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
): Promise<GraphQLResponse> {
  const token = requestSession.token();
  const id = cacheConfig?.transactionId ?? undefined;
  const isMutation = operation.operationKind === 'mutation';
  // Otherwise, adding a deleted record again would count as a retry.
  if (isMutation) forgetIdempotencyKeys(id);
  const response = await fetchFromApiGateway('/bff/graphql', {
    method: 'POST',
    isReadOnly: !isMutation,
    headers: isMutation ? idempotencyHeader(id) : {},
    body: JSON.stringify({ query: operation.text, variables }),
  });
  // The previous user's data must not enter the shared store, so the query is sent again.
  if (token !== requestSession.token() && operation.operationKind === 'query')
    return fetchResult(operation, variables);
  let result: GraphQLResponse & ResponseWithErrors;
  try {
    result = await response.json();
  } catch (failure) {
    const error = failure as Error;
    error.message = `Failed to parse response from server: ${error.message}`;
    // The variables and the body may contain personal data.
    reportFailure(error, { query: operation.name, status: response.status });
    throw error;
  }
  const failure = `${operation.name}: ${result.errors?.[0]?.message}`;
  if (hasFailed(result)) throw new Error(failure);
  if (lacksPrice(result)) throw new MissingPriceError(failure);
  return result;
}

/** `cacheConfig.transactionId` is a mutation's idempotency key. */
export const fetchFunction = (
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
) => Observable.from(fetchResult(operation, variables, cacheConfig));

let currentEnvironment: LocalOverridesEnvironment | undefined;

/** Also replaces the current environment. */
export function createEnvironment() {
  currentEnvironment = new LocalOverridesEnvironment({
    network: Network.create(fetchFunction),
    store: new Store(new RecordSource()),
  });
  return currentEnvironment;
}

/** For code outside of React. Components use Relay's hooks. */
export const getRelayEnvironment = () => currentEnvironment ?? createEnvironment();

let isFirstWindow = true;

/** The first window uses the preloaded store. Later windows start with an empty store. */
export function getScreenEnvironment() {
  const environment = isFirstWindow ? getRelayEnvironment() : createEnvironment();
  isFirstWindow = false;
  return environment;
}
