import { UserStore } from '../stores/UserStore';
import { useAttempt } from '../ui/SectionBoundary';

/** The `fetchKey` of what belongs to the user: whoever signs in sees their own. For observers. */
export const useUserAttempt = () => `${UserStore.userId} ${useAttempt()}`;
