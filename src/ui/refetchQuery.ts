import { fetchQuery } from 'react-relay';
import {
  type GraphQLTaggedNode,
  getRequest,
  type IEnvironment,
  type Variables,
} from 'relay-runtime';

/** A query with a list page by page. `lists/usePaginationFragment` renews all its pages. */
const hasConnection = (query: GraphQLTaggedNode) =>
  JSON.stringify(getRequest(query).operation).includes('"handle":"connection"');

/** Brings what a query has given up to date wherever it is shown. Gives whether that came. */
export async function refetchQuery(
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
