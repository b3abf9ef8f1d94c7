import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';

/**
 * Puts the coupons of the focused page into `ItemStore`, which holds the coupons of only one product. Use this hook in
 * an `observer`.
 */
export function useLoadProductCoupons(itemId: string, dealType?: string | null): boolean {
  const pageCoupons = useRef<typeof ItemStore.itemCouponsInfo>([]);
  const [isLoaded, setIsLoaded] = useState(false);
  const { userId } = UserStore;
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: the claimed coupons depend on the user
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
