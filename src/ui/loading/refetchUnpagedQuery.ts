import { fetchQuery } from 'react-relay';
import {
  type GraphQLTaggedNode,
  getRequest,
  type IEnvironment,
  type Variables,
} from 'relay-runtime';

/** Returns whether the query contains a paged list. */
const hasConnection = (query: GraphQLTaggedNode) =>
  JSON.stringify(getRequest(query).operation).includes('"handle":"connection"');

/**
 * Returns `false` if the request failed. Skips queries with a paged list, which `lists/usePaginationFragment`
 * refetches.
 */
export async function refetchUnpagedQuery(
  environment: IEnvironment,
  query: GraphQLTaggedNode,
  variables: Variables,
): Promise<boolean> {
  if (hasConnection(query)) return true;
  try {
    await fetchQuery(environment, query, variables).toPromise();
    return true;
  } catch {
    return false;
  }
}
