import { UserStore } from '../stores/UserStore';
import { useFetchKey } from '../ui/SectionBoundary';

/** The `fetchKey` for data of the user: queries reload when another user signs in. Use it in an `observer`. */
export const useUserFetchKey = () => `${UserStore.userId} ${useFetchKey()}`;
