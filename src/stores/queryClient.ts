import { QueryClient } from '@tanstack/react-query';

/** Failed requests aren't retried automatically, because each request can take 15 seconds. */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, networkMode: 'always', refetchOnWindowFocus: false } },
});
