import { UserStore } from '../stores/UserStore';
import { useFetchKey } from '../ui/screens/SectionBoundary';

/** Returns a fetch key that reloads a query when another user signs in. Use this hook in an `observer`. */
export const useUserFetchKey = () => `${UserStore.userId} ${useFetchKey()}`;
