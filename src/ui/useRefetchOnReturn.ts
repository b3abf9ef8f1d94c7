import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { fetchQuery, useRelayEnvironment } from 'react-relay';
import type { GraphQLTaggedNode, Variables } from 'relay-runtime';

/** Refetches a query whenever the user returns to the screen. If the request fails, the old data stays. */
export function useRefetchOnReturn(query: GraphQLTaggedNode, variables: Variables) {
  const environment = useRelayEnvironment();
  const latest = useRef(variables);
  latest.current = variables;
  const isMounted = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // Skips the first focus, because the query itself has just loaded the data.
      if (!isMounted.current) return;
      const request = fetchQuery(environment, query, latest.current).subscribe({ error: () => {} });
      return () => request.unsubscribe();
    }, [environment, query]),
  );
  useEffect(() => {
    isMounted.current = true;
  }, []);
}
