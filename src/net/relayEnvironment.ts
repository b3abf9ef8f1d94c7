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

/** Of what queries ask for beside their record: who reads it bears that it isn't there. */
const optionalFields = ['holidays'];

/** A field that failed reads as one that is empty, and an empty list as the truth. */
const hasFailed = ({ data, errors }: ResponseWithErrors) =>
  Boolean(errors?.length) &&
  Object.entries(data ?? {}).some(
    ([field, value]) => value === null && !optionalFields.includes(field),
  );

/** What a product costs could not be had, though all else of it came. */
export class MissingPriceError extends Error {}

/**
 * Without the group of its deal, a product would be sold at the usual, dearer price. What else a group tells, such as a
 * reward, may be missing. In a list that closes nothing: its own page asks anew.
 */
const lacksPrice = ({ data, errors = [] }: ResponseWithErrors) =>
  errors.some(({ path = [] }) => {
    const index = path.indexOf('variantGroups');
    if (index < 0 || path.slice(0, index).some((step) => typeof step === 'number')) return false;
    // A field that must not be empty takes along what stands around it.
    let node: unknown = data;
    const missing = path.find((step) => {
      node = (node as Record<string, unknown> | null | undefined)?.[step];
      return node == null;
    });
    return /variant|price/i.test(String(missing));
  });

async function fetchResult(
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
): Promise<GraphQLResponse> {
  const token = requestSession.token();
  const id = cacheConfig?.transactionId ?? undefined;
  const isMutation = operation.operationKind === 'mutation';
  // Each of them is a press of the user's own, and some take something away.
  if (isMutation) forgetIdempotencyKeys(id);
  const response = await fetchFromApiGateway('/bff/graphql', {
    method: 'POST',
    isReadOnly: !isMutation,
    headers: isMutation ? idempotencyHeader(id) : {},
    body: JSON.stringify({ query: operation.text, variables }),
  });
  // The answer is for whoever used the device before. All screens share what the store keeps of it.
  if (token !== requestSession.token() && operation.operationKind === 'query')
    return fetchResult(operation, variables);
  let result: GraphQLResponse & ResponseWithErrors;
  try {
    result = await response.json();
  } catch (failure) {
    const error = failure as Error;
    error.message = `Failed to parse response from server: ${error.message}`;
    // The variables can hold what the user typed, and a page of an error anything.
    reportFailure(error, { query: operation.name, status: response.status });
    throw error;
  }
  const failure = `${operation.name}: ${result.errors?.[0]?.message}`;
  if (hasFailed(result)) throw new Error(failure);
  if (lacksPrice(result)) throw new MissingPriceError(failure);
  return result;
}

/** The retry of a mutation has the same id, as `cacheConfig: { transactionId }`. */
export const fetchFunction = (
  operation: RequestParameters,
  variables: Variables,
  cacheConfig?: CacheConfig,
) => Observable.from(fetchResult(operation, variables, cacheConfig));

let processEnvironment: LocalOverridesEnvironment | undefined;

/** Makes an environment with an empty store; from then on it is the one that `getRelayEnvironment` gives. */
export function createEnvironment() {
  processEnvironment = new LocalOverridesEnvironment({
    network: Network.create(fetchFunction),
    store: new Store(new RecordSource()),
  });
  return processEnvironment;
}

/** For code outside the screen tree. */
export const getRelayEnvironment = () => processEnvironment ?? createEnvironment();

let isScreenEnvironmentTaken = false;

/** The first screens find what was asked for before they were drawn, and those of a later window begin anew. */
export function getScreenEnvironment() {
  const environment = isScreenEnvironmentTaken ? createEnvironment() : getRelayEnvironment();
  isScreenEnvironmentTaken = true;
  return environment;
}
