import { useIsFocused, useNavigation } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';

const isPaid = ({ _id }: Order) =>
  OrderStore.loadedUserOrdersList.some((order) => order._id === _id && order.status !== 'pre-pay');

/**
 * Keeps the cart of this checkout. A link can open another product above it, and that product's page and checkout fill
 * the same store with their own cart.
 */
export function useRestoredCart() {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const restore = useRef<(() => void) | undefined>(undefined);

  useEffect(
    () =>
      reaction(
        () => OrderStore.currentUserOrdersList,
        (cart, before) => {
          if (cart.length || !before.length || restore.current || navigation.isFocused()) return;
          const { selectedCouponInfo, eventPageMapping } = OrderStore;
          restore.current = () => {
            OrderStore.setCurrentUserOrdersList(before.filter((entry) => !isPaid(entry)));
            OrderStore.setSelectedCouponInfo(selectedCouponInfo);
            OrderStore.setEventPageMapping(eventPageMapping);
          };
        },
      ),
    [navigation],
  );

  // A layout effect: the other cart is never visible here.
  useLayoutEffect(() => {
    if (!isFocused) return;
    const restoreCart = restore.current;
    restore.current = undefined;
    restoreCart?.();
  }, [isFocused]);
}
