import { UserStore } from '../stores/UserStore';
import { useLoadOnFocus } from '../ui/useLoadOnFocus';

export interface Balance {
  /** Nothing until they are known: whoever has points must not read that there are none. */
  points?: number;
  hasFailed: boolean;
  load: () => void;
}

/** The buyer's points, asked for anew when the screen opens. For observers. */
export function useBalance(): Balance {
  const { state, load } = useLoadOnFocus(UserStore.loadAccumulatedPoints);
  const { accumulatedPoints } = UserStore;
  return {
    points: accumulatedPoints || state === 'came' ? accumulatedPoints : undefined,
    hasFailed: state === 'failed',
    load,
  };
}
