import { QueryClient } from '@tanstack/react-query';

/** The one query cache, for the provider at the root and for code outside screens. */
export const queryClient = new QueryClient();
