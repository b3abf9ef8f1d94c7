import { useEffect, useState } from 'react';

const startMs = 500;
export const rollMs = 1000;

/** Locks the modal while the amount counts up. If the amount is 0, only the close button works. */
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
