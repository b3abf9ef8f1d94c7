import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';

/**
 * The store holds the coupons of the one product in front. Each page puts its own there when it comes to the front, so
 * that a buyer who returns from another product finds them. Answers whether they are known yet. For observers: which of
 * them are claimed already differs for a guest and for the member who signs in on the page.
 */
export function useLoadProductCoupons(itemId: string, dealType?: string | null): boolean {
  const pageCoupons = useRef<typeof ItemStore.itemCouponsInfo>([]);
  const [isLoaded, setIsLoaded] = useState(false);
  const { userId } = UserStore;
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: another user holds other coupons
    useCallback(() => {
      ItemStore.setItemCouponsInfo(pageCoupons.current);
      ItemStore.loadCouponInfos(itemId, dealType ?? undefined).finally(() => setIsLoaded(true));
      return () => {
        pageCoupons.current = ItemStore.itemCouponsInfo;
      };
    }, [itemId, dealType, userId]),
  );
  return isLoaded;
}
