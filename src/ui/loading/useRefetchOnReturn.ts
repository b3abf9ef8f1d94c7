import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { fetchQuery, useRelayEnvironment } from 'react-relay';
import type { GraphQLTaggedNode, Variables } from 'relay-runtime';

/**
 * Refetches a query whenever the user returns to the screen, or taps a link to it while it is open. If the request fails,
 * the old data stays.
 */
export function useRefetchOnReturn(query: GraphQLTaggedNode, variables: Variables) {
  const environment = useRelayEnvironment();
  const latest = useRef(variables);
  latest.current = variables;
  const isMounted = useRef(false);
  // A link replaces the params.
  const { params } = useRoute();
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: runs again for new params
    useCallback(() => {
      // Skips the first focus, because the query itself has just loaded the data.
      if (!isMounted.current) return;
      const request = fetchQuery(environment, query, latest.current).subscribe({ error: () => {} });
      return () => request.unsubscribe();
    }, [environment, query, params]),
  );
  useEffect(() => {
    isMounted.current = true;
  }, []);
}
