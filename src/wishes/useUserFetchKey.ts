import { UserStore } from '../stores/UserStore';
import { useFetchKey } from '../ui/SectionBoundary';

/** The `fetchKey` of what belongs to the user: whoever signs in sees their own. For observers. */
export const useUserFetchKey = () => `${UserStore.userId} ${useFetchKey()}`;
