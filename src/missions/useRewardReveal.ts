import { useEffect, useState } from 'react';

const startMs = 500;
export const rollMs = 1000;

/**
 * The number of a reward rolls into place before the buyer can go on. Where there is no reward, only the cross leads
 * away.
 */
export function useRewardReveal(visible: boolean, amount = 0) {
  const [shownAmount, setShownAmount] = useState(0);
  const [isLocked, setIsLocked] = useState(true);
  useEffect(() => {
    setShownAmount(0);
    setIsLocked(true);
    if (!visible || !amount) return;
    const timers = [
      setTimeout(() => setShownAmount(amount), startMs),
      setTimeout(() => setIsLocked(false), startMs + rollMs),
    ];
    return () => timers.forEach(clearTimeout);
  }, [visible, amount]);
  return { shownAmount, isLocked, isCloseButtonLocked: isLocked && amount > 0 };
}
