import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { ItemStore } from '../../stores/ItemStore';

/**
 * The store holds the coupons of the one product in front. Each page puts its own there when it comes to the front, so
 * that a buyer who returns from another product finds them. Answers whether they are known yet.
 */
export function useProductCoupons(itemId: string, dealType?: string | null): boolean {
  const own = useRef<typeof ItemStore.itemCouponsInfo>([]);
  const [isLoaded, setIsLoaded] = useState(false);
  useFocusEffect(
    useCallback(() => {
      ItemStore.setItemCouponsInfo(own.current);
      ItemStore.loadCouponInfos(itemId, dealType ?? undefined).finally(() => setIsLoaded(true));
      return () => {
        own.current = ItemStore.itemCouponsInfo;
      };
    }, [itemId, dealType]),
  );
  return isLoaded;
}
