import { UserStore } from '../stores/UserStore';
import { useFetchKey } from '../ui/SectionBoundary';

/**
 * Returns the `fetchKey` for queries of the user's data. Reloads these queries when another user signs in. Use it in an
 * `observer`.
 */
export const useUserFetchKey = () => `${UserStore.userId} ${useFetchKey()}`;
