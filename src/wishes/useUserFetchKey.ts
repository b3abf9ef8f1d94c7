import { UserStore } from '../stores/UserStore';
import { useFetchKey } from '../ui/SectionBoundary';

/** Reloads queries of the user's data when another user signs in. Use it in an `observer`. */
export const useUserFetchKey = () => `${UserStore.userId} ${useFetchKey()}`;
