import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';

/**
 * Loads the coupons of the focused product, and returns whether the first request has ended. `ItemStore` holds the
 * coupons of only one product. When the user returns to a page, the page restores its own coupons. Call this in an
 * `observer`.
 */
export function useLoadProductCoupons(itemId: string, dealType?: string | null): boolean {
  const pageCoupons = useRef<typeof ItemStore.itemCouponsInfo>([]);
  const [isLoaded, setIsLoaded] = useState(false);
  const { userId } = UserStore;
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: reloads for another user, who has claimed other coupons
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
