import { QueryClient } from '@tanstack/react-query';

/**
 * The app's only query cache, for the provider at the root and for code outside screens. Failed requests aren't retried
 * automatically, because each can take 15 seconds. The user sees an error after the first failure, and can retry.
 * `ui/useRefetchCacheWhenStale` refetches after a long time in the background, on phones and in browsers.
 */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, networkMode: 'always', refetchOnWindowFocus: false } },
});
