import { useCallback, useEffect, useState } from 'react';
import { UserStore } from '../stores/UserStore';
import { useWishChange, type WishChange } from './useWishChange';

/**
 * Gives the press on a heart inside a hosted page. The page does not wait for the server, and its buyer may have pressed
 * the next heart already: each change goes out after the one before it.
 */
export function useToggleProductWishBridge() {
  const [changeWish, isChanging] = useWishChange();
  const [waiting, setWaiting] = useState<WishChange[]>([]);
  useEffect(() => {
    const [next, ...others] = waiting;
    if (isChanging || !next) return;
    setWaiting(others);
    changeWish(next, { userGlobalId: `User#${UserStore.userInfo._id}` });
  }, [isChanging, waiting, changeWish]);
  return useCallback((change: WishChange) => {
    if (!UserStore.userInfo._id) throw new Error('User not logged in');
    setWaiting((changes) => [...changes, change]);
  }, []);
}
