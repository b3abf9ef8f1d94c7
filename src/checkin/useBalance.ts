import { UserStore } from '../stores/UserStore';
import { useLoadOnFocus } from '../ui/loading/useLoadOnFocus';

export interface Balance {
  /** `undefined` until loaded. */
  points?: number;
  hasFailed: boolean;
  load: () => void;
}

/** Reloads the user's points whenever the screen is focused. Use it in an `observer`. */
export function useBalance(): Balance {
  const { state, load } = useLoadOnFocus(UserStore.loadAccumulatedPoints);
  const { accumulatedPoints } = UserStore;
  return {
    points: accumulatedPoints || state === 'came' ? accumulatedPoints : undefined,
    hasFailed: state === 'failed',
    load,
  };
}
