import { useIsFocused, useNavigation } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { selectCard } from './cardChoice';

const isPaid = ({ _id }: Order) =>
  OrderStore.loadedUserOrdersList.some((order) => order._id === _id && order.status !== 'pre-pay');

/** Returns a function that restores the cart and the user's choices at checkout. */
function saveCheckout(cart: readonly Order[]) {
  const { selectedCouponInfo, eventPageMapping, paymentMethodType } = OrderStore;
  const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
  return () => {
    OrderStore.setCurrentUserOrdersList(cart.filter((cartItem) => !isPaid(cartItem)));
    OrderStore.setSelectedCouponInfo(selectedCouponInfo);
    OrderStore.setEventPageMapping(eventPageMapping);
    OrderStore.setPaymentMethodType(paymentMethodType);
    // Skips an address or a card that the user has deleted meanwhile.
    const { addressesInfo = [], cardsInfo = [] } = UserStore.userInfo;
    const address = addressesInfo.find(
      ({ addressId }) => addressId === defaultAddressInfo?.addressId,
    );
    if (address) UserStore.setUserDefaultAddressInfo(address);
    const card = cardsInfo.find(
      ({ paymentMethodId }) => paymentMethodId === representativeCardInfo?.paymentMethodId,
    );
    if (card) selectCard(card);
  };
}

/** When the user returns to checkout, restores the cart that a deep link has replaced. */
export function useRestoreCartOnReturn() {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const restore = useRef<(() => void) | undefined>(undefined);

  useEffect(
    () =>
      reaction(
        () => OrderStore.currentUserOrdersList,
        (cart, previousCart) => {
          if (cart.length || !previousCart.length || restore.current || navigation.isFocused())
            return;
          restore.current = saveCheckout(previousCart);
        },
      ),
    [navigation],
  );

  // A layout effect restores the cart before the user sees the screen.
  useLayoutEffect(() => {
    if (!isFocused) return;
    const restoreCart = restore.current;
    restore.current = undefined;
    restoreCart?.();
  }, [isFocused]);
}
