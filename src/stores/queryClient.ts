import { QueryClient } from '@tanstack/react-query';

/**
 * The one query cache, for the provider at the root and for code outside screens. A request that fails is told at once
 * and repeated by the buyer: each has waited its 15 seconds, and four in a row would be an endless wait. What comes anew
 * after an absence says `ui/useRefetchCacheWhenStale`, in the browser as on a phone.
 */
export const queryClient = new QueryClient({
  defaultOptions: { queries: { retry: false, networkMode: 'always', refetchOnWindowFocus: false } },
});
