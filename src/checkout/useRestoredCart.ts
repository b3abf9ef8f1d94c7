import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';

/** From these the buyer returns to the purchase that they have left. All others bring a new one. */
const checkoutSubscreens = [
  'Payment',
  'AddPayCard',
  'PaypleScreen',
  'KakaoPayScreen',
  'ShippingAddress',
  'AddShippingAddress',
  'AddShippingAddressTwo',
  'LoginPhoneAndAuthScreen',
  'LoginDetailInfoInputScreen',
];

const isPaid = ({ _id }: Order) =>
  OrderStore.loadedUserOrdersList.some((order) => order._id === _id && order.status !== 'pre-pay');

/**
 * A link can open a product above checkout, and its page puts that product into the cart. When the buyer comes back,
 * checkout has its own cart again; when they come to buy that product, a new purchase begins. Gives the number of the
 * purchase.
 */
export function useRestoredCart(): number {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const params = useRoute().params as { previous_screen_name?: string } | undefined;
  const known = useRef(params);
  const putAside = useRef<(() => void) | undefined>(undefined);
  const [purchase, setPurchase] = useState(1);

  useEffect(
    () =>
      reaction(
        () => OrderStore.currentUserOrdersList,
        (cart, before) => {
          if (cart.length || !before.length || putAside.current || navigation.isFocused()) return;
          const { selectedCouponInfo, eventPageMapping } = OrderStore;
          putAside.current = () => {
            OrderStore.setCurrentUserOrdersList(before.filter((entry) => !isPaid(entry)));
            OrderStore.setSelectedCouponInfo(selectedCouponInfo);
            OrderStore.setEventPageMapping(eventPageMapping);
          };
        },
      ),
    [navigation],
  );

  // Before anybody sees the other cart.
  useLayoutEffect(() => {
    if (!isFocused) return;
    const isNewPurchase =
      params !== known.current && !checkoutSubscreens.includes(params?.previous_screen_name ?? '');
    known.current = params;
    const putBack = putAside.current;
    putAside.current = undefined;
    if (!putBack) return;
    if (isNewPurchase) setPurchase((count) => count + 1);
    else putBack();
  }, [isFocused, params]);
  return purchase;
}
