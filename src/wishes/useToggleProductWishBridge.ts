import { useCallback } from 'react';
import { UserStore } from '../stores/UserStore';
import { useToggleWish, type WishChange } from './useToggleWish';

/** Lets web pages add or remove a wish. Doesn't wait for the backend. */
export function useToggleProductWishBridge() {
  const changeWish = useToggleWish();
  return useCallback(
    (change: WishChange) => {
      const { _id } = UserStore.userInfo;
      if (!_id) throw new Error('User not logged in');
      changeWish(change, { userGlobalId: `User#${_id}` });
    },
    [changeWish],
  );
}
