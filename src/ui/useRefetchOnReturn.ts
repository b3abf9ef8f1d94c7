import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { fetchQuery, useRelayEnvironment } from 'react-relay';
import type { GraphQLTaggedNode, Variables } from 'relay-runtime';

/**
 * Refetches the query whenever the screen is focused again, and updates the data in place. After a failed request the
 * screen keeps what it shows.
 */
export function useRefetchOnReturn(query: GraphQLTaggedNode, variables: Variables) {
  const environment = useRelayEnvironment();
  const latest = useRef(variables);
  latest.current = variables;
  const isMounted = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // The query itself has just loaded the data.
      if (!isMounted.current) return;
      const request = fetchQuery(environment, query, latest.current).subscribe({ error: () => {} });
      return () => request.unsubscribe();
    }, [environment, query]),
  );
  useEffect(() => {
    isMounted.current = true;
  }, []);
}
