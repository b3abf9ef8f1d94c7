import { useEffect, useState } from 'react';
import { UserStore } from '../UserStore';

/**
 * Whether something is open that the server's switches decide. A link may open its screen before they have come, so a
 * "no" counts only once they were asked for again; until then nothing is known. For observers.
 */
export function useIsSwitchedOn(isOn: boolean): boolean | undefined {
  const [isCertain, setIsCertain] = useState(false);
  useEffect(() => {
    if (!isOn && !isCertain) UserStore.loadToggles().finally(() => setIsCertain(true));
  }, [isOn, isCertain]);
  return isOn || (isCertain ? false : undefined);
}
